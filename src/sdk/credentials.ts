/** Settings that open a channel's doors. Nobody logs, shows or passes them on. */
export const credentials: ReadonlySet<string> = new Set([
  's_sdk_baidu_pay_private_key',
  's_sdk_baidu_pay_app_key',
  's_sdk_oppoqg_private_key',
  's_sdk_oppoqg_appsecret',
  's_sdk_oppoqg_app_key',
  's_sdk_huawei_private_key',
  's_sdk_huawei_public_key',
  's_sdk_vivo_app_secret',
  's_sdk_weixin_appsecret',
  's_sdk_4399gamebox_app_key',
  's_sdk_funheadline_app_key',
  's_sdk_juzhang_clientSecret',
]);
