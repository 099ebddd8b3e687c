using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Handles a click on another player.</summary>
public static class PlayerTap
{
    const int NO_REVIVAL_LEFT = 52258, NO_REVIVAL_STONE = 52264;

    /// <summary>Offers to revive the player if he is dead, else opens the menu of actions for him.</summary>
    public static void SetNextPopup(int nInstantId)
    {
        if (UnitManager.Instance?.GetUnit(nInstantId) is not { } unit) return;
        if (UIManager.Instance?.UIRepository2D.All.OfType<ITakesTap>().Any(window => window.OnTap(nInstantId)) == true) return;
        if (!unit.p_UnitState.IsDead())
            UIManager.Instance?.Open(eUI_TYPE.UserChoiceMenu, new UserChoiceMenuParam(nInstantId));
        else if (DataManager.Instance.Access<Data.World>().IsDungeon && unit.p_UnitData[SyncVar.PC_DUNGEON_REVIVE_CNT] == 0)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_REVIVAL_LEFT));
        else ShowOtherUserRevivalPopup(nInstantId);
    }

    /// <summary>Asks whether to revive a dead player.</summary>
    public static void ShowOtherUserRevivalPopup(int nInstantId)
    {
        if (UnitManager.Instance?.GetUnit(nInstantId) is not { } unit) return;
        UIManager.Instance?.UICloseAllMenu();
        UIManager.Instance?.Open<MsgBoxUI_Revival, MsgBoxUI_Revival.RevivalParam>(
            eUI_TYPE.MsgBoxRevival, new(() => RequestOtherUnitRevival(nInstantId), null, unit.p_UnitData.UnitName, nInstantId));
    }

    /// <summary>Asks the server to revive a dead player, which costs one of this player's revival stones.</summary>
    public static void RequestOtherUnitRevival(int nInstantId)
    {
        bool raid = !DataManager.Instance.Access<Data.World>().IsFieldOrTown && DataManager.Instance.Access<Dungeon>().IsTimeSpace;
        int stones = raid ? ItemManager.GetWyrmholdRevialSoneTotalCount() : ItemManager.GetRevialStoneTotalCount();
        if (stones < 1) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_REVIVAL_STONE));
        else NetworkManager.Instance?.cq_zone_req_revival(nInstantId);
    }
}
