using Ardo.Auto;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using ardo_msg_define;
using zone_meta;

namespace Ardo.World;

// What the game asks the server for once a zone stands.
public sealed partial class GameManager
{
    /// <summary>Red dots that depend on what lies in the bag.</summary>
    static readonly eBadgeType[] s_Badges =
    [
        eBadgeType.SmithyItem, eBadgeType.SocketItem, eBadgeType.PotentialItem, eBadgeType.SmeltUpgradeItem, eBadgeType.SmeltTranscendTab, eBadgeType.PlateItem,
        eBadgeType.VehicleInfoItem,
        eBadgeType.VehicleFoodItem, eBadgeType.MenuPetFoodItem, eBadgeType.ColosseumItem, eBadgeType.AccessEventJumpingTab, eBadgeType.MenuLike,
    ];

    public static void loadingComplete_NetworkList()
    {
        if (NetworkManager.Instance is not { } network || Main.Instance is not { } main) return;
        main.bAwaitsLists |= main.bFirstCharacterLogin;
        if (RequestBadge(main.bAwaitsLists)) main.bAwaitsLists = false;
        if (main.bFirstCharacterLogin) OnFirstZone(main, network);
        if (FeatureServices.Get<IRunAutoRepeat>().Begin()) return;
        if (World.IsTown && DataManager.Instance.Access<Chat>().IsRecruited) Open(eUI_TYPE.ChatUI);
        if (World.BeforeZoneMetaId != 0)
        {
            DataManager.Instance.Access<Data.Quest>().CheckMissionRewardAble();
            return;
        }
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest))
        {
            UIHide.HideCamera(false);
            MessageSender.Instance.AutoQuestEnable(true);
        }
        MessageSender.Instance.TopInfoEnableButtonn(true);
    }

    /// <summary>Brings the red dots of the menus up to date; not where the player has no menus, and then it is false.</summary>
    public static bool RequestBadge(bool bFirst)
    {
        if (World is { IsDungeon: true } or { IsGuildWar: true } or { IsColosseum: true } or { IsMiniGame: true }
            || World.ZoneMetaData?.Prologue == true) return false;
        FeatureSync.Send(UpdateBadgeNecessaryServer);
        if (bFirst || IsFirstZone()) FeatureSync.Send(UpdateBadgeServer);
        else UpdateBadgeLocal();
        foreach (eBadgeType badge in s_Badges) BadgeManager.Instance.UpdateBadge(badge);
        return true;
    }

    /// <summary>The player comes from the prologue.</summary>
    public static bool IsFirstZone() => MetaTable.Instance.Get<zone_data>(World.BeforeZoneMetaId)?.Prologue == true;

    /// <summary>Once for each character that comes into the world.</summary>
    static void OnFirstZone(Main main, NetworkManager network)
    {
        main.bFirstCharacterLogin = false;
        DataManager.Instance.Access<Data.Account>().LastConnection.ConnectServerTime = TimeManager.ServerTicks;
        EventLogManager.Send_Char_AccessConnect();
        network.cq_platform_info();
        OptionGame.TellServer();
        // Whoever starts his game anew in a run still sees there who his friends are; the other lists wait until he has his menus.
        if (main.bAwaitsLists) FeatureSync.Send(requests => requests.cq_social_list(social_relationship._friend, ""));
        foreach (PacketTimer timer in FeatureServices.All<FeatureSync>()
            .SelectMany(feature => feature.Repeated)) PacketScheduler.Instance.RegistPacketTimer(timer);
    }

    /// <summary>What changes while the player is elsewhere.</summary>
    static void UpdateBadgeNecessaryServer(NetworkManager network)
    {
        foreach (FeatureSync feature in FeatureServices.All<FeatureSync>()) feature.Renew(network);
        network.cq_achievement_info(1);
        network.cq_spa_list();
        network.cq_plateslot_optionadd_list();
        network.cq_unionskill_info();
    }

    /// <summary>What the game knows from then on.</summary>
    static void UpdateBadgeServer(NetworkManager network)
    {
        foreach (FeatureSync feature in FeatureServices.All<FeatureSync>()) feature.Begin(network);
    }

    /// <summary>Lights the dots of the last zone again.</summary>
    static void UpdateBadgeLocal()
    {
        foreach ((eBadgeType badge, long[] ids) in DataManager.Instance.Access<Badge>().GetIter())
            foreach (long id in ids) BadgeManager.Instance.AddBadgeData(badge, id);
    }

    internal static void Open(eUI_TYPE window) => UIManager.Instance?.Open<IWindow, UIEmptyParam>(window, default);
}
