global using Ardo.Realm.Accounts;
global using Ardo.Realm.Net;
global using Ardo.Realm.Rules;
global using Ardo.Realm.World;
global using Ardo.Schema;
global using ardo_define;
global using ardo_msg;
global using result_code;
