/*
 * Lets the player accept or decline another player's play request. Accepting sends the answer at
 * once, while declining only closes the window, and OnClose then sends the refusal.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Companions;

/// <summary>Answers another player's request to let the pets play together.</summary>
public sealed class PlayPetResponseUI : PetRequestUI, IUIParam<PlayPetResponseUI.PetParam>
{
    const int ASKS = 54071, SAID_NOTHING = 54059, SAID_NO = 54061;

    public Label m_lbMainTitle = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlayPetResponse;

    public void Set(PetParam param)
    {
        // The title is set only if Begin succeeds, because it needs the other player's name.
        if (Begin(param.OtherPcInstantID, param.Target_equip_pet_info, bAsked: true, bLevels: false))
            m_lbMainTitle.Text = LocalizeText.Translation(ASKS, OtherName);
    }

    protected override void OnConfirm()
    {
        base.OnConfirm();
        PetManager.Instance.AskPlayRespone(true);
        SelfClose();
    }

    /// <summary>
    /// Sends nothing itself: closing without a confirmation makes OnClose send the refusal.
    /// </summary>
    protected override void OnCancel()
    {
        ShowMessage(SAID_NO);
        SelfClose();
    }

    protected override void OnTimeOver()
    {
        ShowMessage(SAID_NOTHING);
        OnCancel();
    }

    protected override void OnTooFar()
    {
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Covers every way of closing without a confirmation, so the other player isn't left
        // waiting. After a confirmation the answer is already out, and a refusal must not follow
        // it.
        if (!IsConfirmed) PetManager.Instance.AskPlayRespone(false);
    }

    public readonly record struct PetParam(int OtherPcInstantID, ItemInfo Target_equip_pet_info);
}
