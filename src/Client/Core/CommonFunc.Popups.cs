using ardo_define;
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Social;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using money_meta;
using questInfo_meta;
using reward_meta;
using rewardstep_meta;

namespace Ardo.Core;

// Windows that features open with something to say or to ask.
public static partial class CommonFunc
{
    const int NO_REVIVAL_LEFT = 52258, NO_REVIVAL_STONE = 52264;
    const string RETURN_BANNER = "banner_event_returnday";

    static readonly Color s_tipTitle = new(181 / 255f, 164 / 255f, 123 / 255f);

    /// <summary>Tells in a short line why something did not happen.</summary>
    public static void ShowFeedbackMessage(string message) =>
        ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = message, UsingBBCode = true });

    /// <summary>Whether the player can pay; if not, he is told what is missing.</summary>
    public static bool CheckPriceAndShowMessage(money_type_e type, long value)
    {
        if (InventoryManager.CheckEnoughPrice(type, value)) return true;
        InventoryManager.PrintShortageMoneyValue(type, value);
        return false;
    }

    /// <summary>Asks a question; the actions may be left out.</summary>
    public static void ShowTwoButtonMessage(string strTitle, string strMessage, Action? okAction = null, Action? cancleAction = null) =>
        MsgBoxUI.Open(new MsgBoxUI.MsgInfo(MsgBoxUI.eBTN_TYPE.TwoButton, strTitle, strMessage, okAction, cancleAction));

    /// <summary>Shows an invitation; one that still waits is rejected.</summary>
    public static void OpenRequestWindow(RequestBoxUI.ParamBase param)
    {
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.RejectFromOut();
        UIManager.Instance?.Close(eUI_TYPE.RequestMsgBox);
        UIManager.Instance?.Open<RequestBoxUI, RequestBoxUI.ParamBase>(eUI_TYPE.RequestMsgBox, param);
    }

    /// <summary>Explains something where the finger is.</summary>
    public static void ShowTooltipWithHide(string strTitle, string strDesc, string strType) =>
        UIManager.Instance?.Open<ItemTipUI, ItemTipUI.ItemTipBase>(
            eUI_TYPE.ItemToolTip, new ItemTipUI.ItemTipParam(strTitle, strType, strDesc, s_tipTitle) { Position = ItemTipButton.GetPoint() });

    /// <summary>What the tap on another player leads to: help for the fallen, or a look at who it is.</summary>
    public static void SetNextPopup(int nInstantId)
    {
        if (UnitManager.Instance?.GetUnit(nInstantId) is not { } unit) return;
        if (!unit.p_UnitState.IsDead())
            UIManager.Instance?.Open<UserChoiceMenuUI, UserChoiceMenuUI.UserChoiceMenuParam>(eUI_TYPE.UserChoiceMenu, new(nInstantId));
        else if (DataManager.Instance.Access<Data.World>().IsDungeon && unit.p_UnitData[SyncVar.PC_DUNGEON_REVIVE_CNT] == 0)
            ShowFeedbackMessage(LocalizeText.Translation(NO_REVIVAL_LEFT));
        else ShowOtherUserRevivalPopup(nInstantId);
    }

    /// <summary>Asks whether the player helps somebody up.</summary>
    public static void ShowOtherUserRevivalPopup(int nInstantId)
    {
        if (UnitManager.Instance?.GetUnit(nInstantId) is not { } unit) return;
        UIManager.Instance?.UICloseAllMenu();
        UIManager.Instance?.Open<MsgBoxUI_Revival, MsgBoxUI_Revival.RevivalParam>(
            eUI_TYPE.MsgBoxRevival, new(() => RequestOtherUnitRevival(nInstantId), null, unit.p_UnitData.UnitName));
    }

    /// <summary>Helping takes a stone of the helper.</summary>
    public static void RequestOtherUnitRevival(int nInstantId)
    {
        bool raid = !DataManager.Instance.Access<Data.World>().IsFieldOrTown && DataManager.Instance.Access<Dungeon>().IsTimeSpace;
        int stones = raid ? ItemManager.GetWyrmholdRevialSoneTotalCount() : ItemManager.GetRevialStoneTotalCount();
        if (stones < 1) ShowFeedbackMessage(LocalizeText.Translation(NO_REVIVAL_STONE));
        else NetworkManager.Instance?.cq_zone_req_revival(nInstantId);
    }

    /// <param name="nItemMetaId">The ticket that pays for it; 0 for none.</param>
    public static void OpenNameChangePopup(ChangeNameType eType, int nItemMetaId) =>
        UIManager.Instance?.Open<ChangeNamePopupUI, ChangeNamePopupUI.Param>(eUI_TYPE.NameChangePopup, new(eType, nItemMetaId));

    /// <summary>Greets a player who comes back after a long time with the offer for him.</summary>
    public static void CheckShowReturnEventPopup()
    {
        if (DataManager.Instance.Known<Data.Account>() is not { bReturnAccount: true }) return;
        if (UIManager.Instance is { } ui && !ui.IsOpenUI(eUI_TYPE.StorePackagePopup))
            ui.Open<IWindow, StorePackagePopupUI.Param>(eUI_TYPE.StorePackagePopup, new(0, RETURN_BANNER));
    }

    /// <summary>Shows what the steps from <paramref name="taken"/> up to <paramref name="get"/> brought.</summary>
    /// <param name="conductMetaId">A quest, or the row of steps itself.</param>
    public static void ShowRewardPopup(int conductMetaId, int taken, int get)
    {
        int id = MetaTable.Instance.Get<questInfo_data>(conductMetaId)?.Rewardstep_meta_id ?? conductMetaId;
        if (MetaTable.Instance.Get<rewardstep_data>(id)?.Step_list is not { } steps)
        {
            Debug.LogError($"There is no row {id} of reward steps");
            return;
        }
        List<reward_type_value> rewards =
            [.. steps.Take(get).Skip(taken)
                .SelectMany(step => MetaTable.Instance.Get<reward_data>(step.Reward_meta_id)?.Reward_type_value_list ?? [])];
        MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Etc, ListRewardType: rewards));
    }
}
