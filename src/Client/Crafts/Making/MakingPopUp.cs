/*
 * Keeps one room at a time and shows its item, remaining time and diamond price. SetMakingPopUp
 * has to come first, because ShowTime does nothing without a room and the finish and cancel
 * buttons read the order id from it. ShowTime sets no timer, so it has to be called again for the
 * display to move.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Crafts;

/// <summary>Offers to finish an item in production at once for diamonds, or to cancel it.</summary>
public sealed class MakingPopUp : Component
{
    const int CANCEL = 21504, SURE = 21505, PIECES = 52323;

    public Label m_lbDiaValue = null!, m_lbItemName = null!, m_lbItemCount = null!, m_lbDateTime = null!;
    public ItemIcon m_ItemIcon = null!;

    MakeItemInfo? m_room;

    public void SetMakingPopUp(MakeItemInfo room)
    {
        // A room without a recipe leaves the popup as it was, including the room it already holds.
        if (room.Recipe is not { } recipe) return;
        m_room = room;
        MakingUI.RecipeData data = MakingUI.GetRecipeData(recipe, bNameWithCount: false);
        m_lbItemName.Text = data.StrName;
        m_lbItemName.Color = GameDataFunc.GetItemGradeColor(data.eGrade);
        m_lbItemCount.Text = recipe.Complete_item_num > 1 ? LocalizeText.Translation(PIECES, recipe.Complete_item_num) : "";
        data.ShowIn(m_ItemIcon);
        Node.Active = true;
        // ShowTime returns at once while the node is inactive, so this call has to follow the
        // activation.
        ShowTime();
    }

    /// <summary>Updates the remaining time, and the price, which falls as time passes. Closes the popup once the item is finished.</summary>
    public void ShowTime()
    {
        if (!Node.Active || m_room is null) return;
        if (m_room.SecondsLeft <= 0) OnClickExit();
        m_lbDateTime.Text = MakingUI.GetStringTime(m_room.SecondsLeft, bViewUnderMinute: true);
        m_lbDiaValue.Text = UiFormat.Number(Making.GetRemainTimeCost(TimeSpan.FromSeconds(m_room.SecondsLeft)));
    }

    [Bound]
    void OnClickExit() => Node.Active = false;

    [Bound]
    void OnSendImmediateCommit()
    {
        OnClickExit();
        NetworkManager.Instance?.cq_making_get(making_type_e.making, 0, m_room!.Item!.Db_id, true);
    }

    [Bound]
    void OnClickMakingCancle()
    {
        OnClickExit();
        // The id is read before the question is asked, so the answer cancels this order even if
        // the popup has been given another room meanwhile.
        long made = m_room!.Item!.Db_id;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(CANCEL), LocalizeText.Translation(SURE),
            () => NetworkManager.Instance?.cq_making_cancel(made));
    }
}
