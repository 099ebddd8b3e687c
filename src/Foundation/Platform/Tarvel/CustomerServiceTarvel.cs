using System.Globalization;
using Ardo.Data;

namespace Ardo.Platform;

/// <summary>The platform's help desk, and posts through the social networks linked to the account.</summary>
public sealed class CustomerServiceTarvel : CustomerService
{
    const int GROUP = 1;
    const string FACEBOOK = "facebook";

    public override void Open()
    {
        UserCertData user = ServiceManager.Instance.GetServiceProvider().GetAccount().GetUserData;
        Pim.Instance.ShowPlate(GROUP, new()
        {
            Texts =
            {
                ["GameID"] = user.serviceID.ToString(CultureInfo.InvariantCulture),
                ["CharacterName"] = DataManager.Instance.Access<Data.Account>().CharacterName,
            },
            questionInfos = [Assets.ABFactoryVersionData.LoadVersionJson()?.GameVersion ?? "", user.serialNumber.ToString(CultureInfo.InvariantCulture)],
        }, null);
    }

    /// <summary>Posts to a social network. If the player's account isn't linked to the network yet, the player is asked to link it first.</summary>
    public override void Share(string strTitle, string strDesc, string strContentUrl, string strImgUrl, Action<string>? actionFail)
    {
        Pim.Instance.GetSnsConnectionStatus(answer =>
        {
            if (Fails(answer)) return;
            foreach (VyxPimAuthConnectionStatusListResult.Status network in answer.result.list.Where(network => network.name == FACEBOOK))
            {
                if (network.isConnect == 1) FBShare();
                else Pim.Instance.SnsConnect(KvSnsType.KvSnsTypeFaceBook, connected => { if (!Fails(connected)) FBShare(); });
            }
        });

        void FBShare() => Pim.Instance.FBShare(strTitle, strDesc, strContentUrl, strImgUrl, shared => Fails(shared));

        bool Fails(VyxResult result)
        {
            if (result.errorCode != 0) actionFail?.Invoke(result.errorText);
            return result.errorCode != 0;
        }
    }
}
