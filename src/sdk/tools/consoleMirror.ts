/** The debug mode will silence the console here, and send it to a developer's machine. So far it prints everything. */
export function _hack_console_print_method() {}

export function _start_console_print_LAN() {}

export function _close_console_print_LAN() {}
