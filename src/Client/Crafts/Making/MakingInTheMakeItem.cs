/*
 * Shows one workshop slot by switching its nodes according to eStateCondition, and handles the
 * slot's buttons. The state arrives in the MakeItemInfo and isn't worked out here. Finishing early
 * goes through the pop-up of the MakingInTheMake page above the row, while collecting a result
 * sends a request at once. Buying a slot opens a price box first and checks the diamonds
 * afterwards.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;
using money_meta;
using static Ardo.Crafts.MakingInTheMake.eIN_THE_MAKE_STATE;

namespace Ardo.Crafts;

/// <summary>Shows a production slot: empty, in use, finished, or not bought yet.</summary>
public sealed class MakingInTheMakeItem : Row<MakeItemInfo>
{
    const int READY = 21500, OPEN = 21502, NO_DIAMONDS = 21514, NOTICE = 20106;

    public Node m_ObjReady = null!, m_Extend = null!, m_MakingCondiTion = null!;
    public Button m_btnImmCommit = null!, m_btnResult = null!;
    public ItemIcon m_ItemIcon = null!;
    public Label m_lbItemName = null!, m_lbTime = null!, m_lbDiaVal = null!;
    public Sprite m_ring = null!;
    public Node m_warm = null!;

    /// <summary>
    /// Read from the configuration on each use, so the label, the price box and the final check
    /// share one source.
    /// </summary>
    static int RoomPrice => ConfigManager.Instance.GetMakingData().room_diamond;

    protected override void Show(MakeItemInfo room)
    {
        m_ObjReady.Active = room.eStateCondition == eReady;
        m_Extend.Active = room.eStateCondition == eClose;
        m_MakingCondiTion.Active = room.eStateCondition is eMaking or eComplete;
        m_btnImmCommit.Active = room.eStateCondition == eMaking;
        m_btnResult.Active = m_warm.Active = room.eStateCondition == eComplete;
        m_lbDiaVal.Text = UiFormat.Number(RoomPrice);
        // A finished slot is always drawn full; a slot without an item gets 0 from Done.
        m_ring.FillAmount = room.eStateCondition == eComplete ? 1 : room.Done;
        m_lbTime.Text = room.eStateCondition == eComplete ? LocalizeText.Translation(READY) : MakingUI.GetStringTime(room.SecondsLeft, bViewUnderMinute: false);
        // Without a recipe there is no icon or name to set, so both keep what they showed last.
        if (room.Recipe is not { } recipe) return;
        MakingUI.RecipeData data = MakingUI.GetRecipeData(recipe, bNameWithCount: true);
        data.ShowIn(m_ItemIcon);
        m_lbItemName.Text = data.StrName;
        m_lbItemName.Color = GameDataFunc.GetItemGradeColor(data.eGrade);
    }

    [Bound]
    void OnClickDetail()
    {
        if (Data.Recipe is { } recipe) ItemDetailInfoUI_Making.Show(Recipes.FirstResult(recipe), recipe);
    }

    [Bound]
    void OnClickGoMaking() => MessageSender.Instance.MakingChangeToggle((int)MakingParam.eMakingType.eMakingReQuest);

    /// <summary>
    /// Sends nothing to the server by itself; it only gives this slot to the page's pop-up.
    /// </summary>
    [Bound]
    void OnClickImmediateCommit() => Node.GetAbove<MakingInTheMake>()?.m_MakingPopUp.SetMakingPopUp(Data);

    /// <summary>
    /// Needs an item in the slot. Show activates m_btnResult only for eComplete, and empty or
    /// locked slots have other states.
    /// </summary>
    [Bound]
    void OnClickMakingReSult() => NetworkManager.Instance?.cq_making_get(making_type_e.making, 0, Data.Item!.Db_id, false);

    [Bound]
    void OnClickMakingSlotOpen() => UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(
        eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
            LocalizeText.Translation(NOTICE), LocalizeText.Translation(OPEN), money_type_e.diamond, RoomPrice, OnSendMakingSlotOpen));

    /// <summary>
    /// Runs as the callback of the price box. The balance is compared at that moment, and if it is
    /// too low a message appears and no request is sent.
    /// </summary>
    static void OnSendMakingSlotOpen()
    {
        if (InventoryManager.CheckEnoughPrice(money_type_e.diamond, RoomPrice)) NetworkManager.Instance?.cq_making_room(making_type_e.making, 0);
        else MsgBoxUI.Show(LocalizeText.Translation(NOTICE), LocalizeText.Translation(NO_DIAMONDS));
    }
}
