/*
 * Shows a proposal letter and sends the player's answer once he has confirmed it in a message box.
 * Set draws the letter with the friend data at hand and then requests the list; each refresh
 * builds the text again from the current data. Answering doesn't close the window here:
 * CouplesReceiver does that when the server's reply arrives.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Social;

/// <summary>A proposal that the player can accept or decline.</summary>
public sealed class ProposeLetterUI : UIBase2D, IUIParam<LetterInfo>
{
    const int TITLE = 20106, SAY_YES = 901010428, SAY_NO = 901010429;

    public ItemSlotUI m_ItemSlotUI = null!;
    public Label m_lbPreSet = null!;

    LetterInfo m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LoveLetterPopup;

    public override void Initialize()
    {
    }

    /// <summary>Shows the proposal, and requests the friend list, which contains the sender's name.</summary>
    public void Set(LetterInfo param)
    {
        // Must be stored before ShowLetter, which reads it.
        m_param = param;
        m_ItemSlotUI.Set(param.DBID);
        ShowLetter();
        NetworkManager.Instance?.cq_social_list_wait(social_relationship._friend, "");
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        ShowLetter();
    }

    void ShowLetter()
    {
        // The sender is known only as the maker of the letter item; if the item isn't found, 0 is
        // looked up instead.
        long writer = ItemManager.GetElement(m_param.DBID, out Item.Element letter) ? letter.MakerPCDbId : 0;
        m_lbPreSet.Text = ProposePresetString.GetPreset(
            m_param.PersetiD, DataManager.Instance.Player?.UnitName ?? "",
            DataManager.Instance.Access<Friend>().GetFriendInfo(social_relationship._friend, writer).strCharName ?? "");
    }

    [Bound]
    void OnClickOk() => Ask(SAY_YES, yes: true);

    [Bound]
    void OnClickCancle() => Ask(SAY_NO, yes: false);

    /// <summary>
    /// Copies both ids before asking, so that the answer belongs to this letter even if Set
    /// replaces m_param while the message box is open.
    /// </summary>
    void Ask(int question, bool yes)
    {
        (int meta, long letter) = (m_param.MetaID, m_param.DBID);
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), LocalizeText.Translation(question),
            () => NetworkManager.Instance?.cq_couple_reply_ask_out(yes, meta, letter));
    }
}
