// The debug mode will silence the console here, or send it to a developer's machine as well. So far
// everything is printed.
export function _hack_console_print_method() {}

export function _start_console_print_LAN() {}

export function _close_console_print_LAN() {}
