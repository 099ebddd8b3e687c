using Ardo.Data;
using Ardo.Items;
using Ardo.Platform;
using ardo_msg;
using ardo_msg_lobby;
using item_meta;
using money_meta;

namespace Ardo.World;

/// <summary>Reports the player's actions to the log service of the platform. If there is no such service, no report is created.</summary>
public static class EventLogManager
{
    /// <summary>The names of the item changes in the reports, by the server's answer.</summary>
    static readonly Dictionary<Id_e, string> s_upgrades = new()
    {
        [Id_e.sa_item_enhance] = "Upgrade",
        [Id_e.sa_item_relocate] = "Successive",
        [Id_e.sa_item_transcend] = "Transcend",
        [Id_e.sa_item_transcend_relocate] = "Transcend",
        [Id_e.sa_item_growth_add_exp] = "SocketUpgrade",
        [Id_e.sa_item_growth] = "SocketEvolve",
        [Id_e.sa_item_fabricating] = "SocketFabricating",
        [Id_e.sa_socketitem_awaken] = "SocketAwake",
        [Id_e.sa_potential_up] = "Pontential",
        [Id_e.sa_plate_compose] = "Compose",
        [Id_e.sa_plateslot_optionadd] = "Carving",
        [Id_e.sa_socketitem_equip] = "SocketEquip",
        [Id_e.sa_grind_option] = "SocketPolishing",
        [Id_e.sa_vehicle_enhance] = "Food",
        [Id_e.sa_pet_grow] = "Manage",
    };

    static AnalyticsService Analytics => ServiceManager.Instance.GetServiceProvider().GetAnalytics();

    static ConnectionInfo Connection => DataManager.Instance.Access<Data.Account>().LastConnection;

    /// <summary>The player's character; null if there is no log service.</summary>
    static UnitController? Reported => Analytics.TakesLogs ? UnitManager.Instance?.PC : null;

    public static void Send_User_CharacterCreate(LobbyCharacterInfo made)
    {
        if (Analytics.TakesLogs) Send(EventLogTarvel.CharacterCreate(made, Connection.ConnectServerInfo?.selectCharIndex));
    }

    public static void Send_Char_AccessConnect()
    {
        if (Reported is { } pc) Send(EventLogTarvel.AccessConnect(pc));
    }

    public static void Send_Char_AccessDisconnect()
    {
        if (Reported is { } pc) Send(EventLogTarvel.AccessDisconnect(pc, (TimeManager.ServerTicks - Connection.ConnectServerTime) / TimeSpan.TicksPerSecond));
    }

    public static void Send_Char_LevelUp(int before, long expBefore)
    {
        if (Reported is { } pc) Send(EventLogTarvel.LevelUp(pc, before, expBefore));
    }

    /// <param name="answer">The server's answer that brought the change.</param>
    /// <param name="before">The item before the change.</param>
    /// <param name="after">The item after the change.</param>
    /// <param name="money">The currency with which the player paid.</param>
    /// <param name="held">How much of the currency he had before.</param>
    /// <param name="chance">The chance of success in percent.</param>
    public static void ItemUpgradeLog(Id_e answer, Item.Element before, Item.Element after, money_type_e money, long held, int chance)
    {
        if (Reported is { } pc && s_upgrades.TryGetValue(answer, out string? type))
            Send(EventLogTarvel.ItemUpgrade(pc, type, before, after, money, held - GameDataFunc.GetMoneyValue(money), held, chance));
    }

    /// <summary>Reports a change that cost no currency.</summary>
    public static void ItemUpgradeLog(Id_e answer, Item.Element before)
    {
        if (before.IsValid) ItemUpgradeLog(answer, before, ItemManager.GetElement(before.DbId, out Item.Element after) ? after : before, 0, 0, 100);
    }

    /// <param name="preCount">The number of items before.</param>
    /// <param name="endCount">The number of items now.</param>
    /// <param name="dbId">Database id of the item.</param>
    /// <param name="metaId">Meta id of the item, which is needed if the item doesn't exist yet or any more.</param>
    /// <param name="flowType">How the items were gained or lost.</param>
    public static void ItemFlowLog(long preCount, long endCount, long dbId, int metaId, string flowType)
    {
        if (preCount == endCount || Reported is not { } pc || MetaTable.Instance.Get<item_data>(metaId) is not { } row) return;
        ItemManager.GetElement(dbId, out Item.Element item);
        Send(EventLogTarvel.ItemFlow(pc, row, item, preCount, endCount, flowType));
    }

    static void Send(VoLogBase? log)
    {
        if (log is not null) Analytics.PlatformSendLog(eEventTrackerType.Tarvel, log.getTypeName(), log);
    }
}
