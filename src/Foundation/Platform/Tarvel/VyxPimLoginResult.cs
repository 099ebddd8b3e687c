/*
 * Answers both Login calls and ShowAccountMenu, so loginResultType is needed to tell a login from
 * a linked or changed account.
 */
namespace Ardo.Platform;

public sealed class VyxPimLoginResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public int isNewUser;
        public long kvSN;
        public string kvToken = "", umKey = "";
        public VyxLoginResultType loginResultType;
        public int withdrawExpiresIn;
    }
}
