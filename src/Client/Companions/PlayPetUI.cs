/*
 * Serves both sides of a play request in one window, and m_bRequestMatingPopup, set on each
 * opening, picks the side. The asking side stays open after confirming to wait for the answer; the
 * answering side replies and closes. OnClose reports whatever hasn't been settled by then.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Companions;

/// <summary>Asks another player whether the pets may play together, or answers such a request. The player can't choose a toy here.</summary>
public sealed class PlayPetUI : PetRequestUI, IUIParam<PlayPetUI.PetParam>
{
    const int TOO_FAR = 54079, SAID_NO = 54061;

    public Label m_lbText = null!, m_lbBtnConfirmName = null!, m_lbBtnCancelName = null!;

    /// <summary>
    /// True if this player asks, false if he answers. Despite its name it concerns playing, not
    /// mating.
    /// </summary>
    bool m_bRequestMatingPopup;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlayPet;

    public void Set(PetParam param)
    {
        // Stored before Begin, so that OnClose takes the right branch even if Begin returns false.
        m_bRequestMatingPopup = param.IsRequest;
        if (!Begin(param.OtherPcInstantID, param.Target_equip_pet_info, bAsked: !param.IsRequest, bLevels: false)) return;
        m_lbText.Text = LocalizeText.Translation(param.IsRequest ? 54070 : 54071, OtherName);
        m_lbBtnConfirmName.Text = LocalizeText.Translation(param.IsRequest ? 50100 : 51153);
        m_lbBtnCancelName.Text = LocalizeText.Translation(param.IsRequest ? 50101 : 51155);
    }

    protected override void OnConfirm()
    {
        base.OnConfirm();
        if (m_bRequestMatingPopup)
        {
            StartWaiting();
            PetManager.Instance.AskPlay(OtherPcInstantID);
            // Returns without closing, because the window has to wait for the answer.
            return;
        }
        PetManager.Instance.AskPlayRespone(true);
        SelfClose();
    }

    protected override void OnCancel()
    {
        if (!m_bRequestMatingPopup) ShowMessage(SAID_NO);
        SelfClose();
    }

    protected override void OnTimeOver()
    {
        ShowMessage(m_bRequestMatingPopup ? 54058 : 54059);
        OnCancel();
    }

    protected override void OnTooFar() => ShowMessage(TOO_FAR);

    protected override void OnClose()
    {
        base.OnClose();
        PetManager pets = PetManager.Instance;
        // Asking and confirmed cancels the sent request, answering and unconfirmed refuses, and
        // asking and unconfirmed drops the exchange. Answering and confirmed matches no branch,
        // because OnConfirm has already sent the acceptance.
        if (m_bRequestMatingPopup && IsConfirmed) pets.AskCancelPlay();
        else if (!m_bRequestMatingPopup && !IsConfirmed) pets.AskPlayRespone(false);
        else if (!IsConfirmed) pets.Abandon();
    }

    public readonly record struct PetParam(int OtherPcInstantID, bool IsRequest, ItemInfo Target_equip_pet_info);
}
