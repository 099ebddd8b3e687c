using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Progression;
using Ardo.Social;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using dungeon_meta;
using dungeon_step_meta;
using dungeongroup_meta;
using minigame_meta;
using zone_meta;

namespace Ardo.Content;

// Members of a party ask each other along, and strangers answer a call.
public sealed partial class MatchingManager
{
    const int NOT_READY = 21129, THEY_COME = 21130, NOT_ALL = 900977600;
    const float PATIENCE = 10;

    /// <summary>The player can take part now.</summary>
    public static bool CheckMemberState() =>
        !RoomManager.Instance.bexistRoom && DataManager.Instance.Access<Data.World>().IsFieldOrTown && !PvpManager.IsPvpPC() && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Dungeon);

    public static bool CheckEnoughTicket(int stepMetaId) =>
        MetaTable.Instance.Get<dungeon_step_data>(stepMetaId) is { } step && ItemManager.GetItemTotalCount(step.Need_item_meta_id) >= step.Need_item_count;

    /// <summary>Whoever can't come says no without being asked.</summary>
    public static void ReceiveDungeonInvitation(int dungeonMetaId, int stepMetaId, PartyMember asker)
    {
        bool dungeon = stepMetaId != 0;
        if (!CheckMemberState() || (dungeon && (!CheckEnoughTicket(stepMetaId) || !DungeonManager.CanEnterDungeon(dungeonMetaId, stepMetaId) || InventoryManager.Instance.IsInventoryFull())))
        {
            Refuse();
            return;
        }
        string? name = dungeon ? MetaTable.Instance.Get<dungeon_data>(dungeonMetaId)?.Title : MetaTable.Instance.Get<minigame_data>(dungeonMetaId)?.Title;
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyDungeon(asker.Nickname, asker.Level, asker.UnitMetaId, PATIENCE, () => NetworkManager.Instance?.ca_party_ask_dungeon(true), () =>
        {
            if (Zone is { } zone) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_READY, zone.ZoneName));
            Refuse();
        }, name ?? "???"));
    }

    static void Refuse()
    {
        // Another search may go on for which the place counts.
        if (Instance?.IsMatching != true) Party.ZoneMetaId = 0;
        NetworkManager.Instance?.ca_party_ask_dungeon(false);
    }

    /// <summary>All have answered: tells who comes.</summary>
    public static void ShowDungeonMemberName(List<long> userDbIds)
    {
        if (Party.PartyMemberCount != userDbIds.Count) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_ALL));
        if (userDbIds.Count < 2 || Zone is not { } zone) return;
        string names = string.Join(", ", userDbIds.Select(Party.GetPartyMember).OfType<PartyMember>().Where(member => !member.isMe).Select(member => Label.Escape(member.Nickname)));
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(THEY_COME, names, zone.ZoneName));
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.Withdraw(RequestBoxUI.eRequestType.PartyDungeon);
    }

    /// <summary>Whether the player may answer a call for people; he is told what is missing.</summary>
    public static bool EnableToEnterDungeon(int zoneMetaId, int stepMetaId)
    {
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is not { } zone || MetaTable.Instance.Get<dungeon_step_data>(stepMetaId) is not { } step) return false;
        dungeongroup_data[] groups = [.. MetaTable.Instance.All<dungeongroup_data>().Where(group => group.Dugeon_meta_ids?.Contains(zone.Zone_ex_meta_id) == true)];
        int missing = !CheckEnoughTicket(stepMetaId) ? 901022535
            : InventoryManager.Instance.IsInventoryFull() ? 901022536
            : RoomManager.Instance.bexistRoom ? 901022950
            : Party.ZoneMetaId != 0 ? 901022951
            : groups.Any(group => !ContentsOpenManager.Instance.IsOpenContentsFromUIType(group.Display_ui_type)) ? 901022537
            : DataManager.Instance.Player?.Level < step.LimitLevel ? 901022538
            : DataManager.Instance.Player?[SyncVar.PC_ENERGY] < step.NeedEnergyPoint ? 901022539 : 0;
        if (missing != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(missing));
        return missing == 0;
    }
}
