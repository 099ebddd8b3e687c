/*
 * Sends a play request and waits for the other player's answer, with a toy box that stays usable
 * until the request is sent. Set starts the exchange, OnConfirm sends the request, and OnClose
 * tells PetManager how it ended. IsConfirmed separates the time before sending from the time after
 * it.
 */
using Ardo.Ui;
using ardo_define;

namespace Ardo.Companions;

/// <summary>Asks another player whether the pets may play together, and with which toy.</summary>
public sealed class PlayPetRequestUI : PetRequestUI, IUIParam<PlayPetRequestUI.PetParam>
{
    const int NO_ANSWER = 54058, TOO_FAR = 54079;

    public PetToyBox_Request m_ToyBox = null!;
    public Button m_btnOpenBox = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlayPetRequest;

    public override void Initialize()
    {
        base.Initialize();
        // The toy box calls this action before it opens. No controls have to make room for it
        // here, so the action is empty.
        m_ToyBox.Initialize(static () => { });
    }

    public void Set(PetParam param)
    {
        m_ToyBox.OnCloseToyBox();
        Begin(param.OtherPcInstantID, param.Target_equip_pet_info, bAsked: false, bLevels: false);
    }

    protected override void OnConfirm()
    {
        base.OnConfirm();
        m_ToyBox.OnCloseToyBox();
        StartWaiting();
        PetManager.Instance.AskPlay(OtherPcInstantID);
    }

    protected override void OnTimeOver()
    {
        ShowMessage(NO_ANSWER);
        SelfClose();
    }

    protected override void OnTooFar() => ShowMessage(TOO_FAR);

    protected override void OnClose()
    {
        base.OnClose();
        // A request that was sent has to be cancelled; one that was never sent is only dropped.
        if (IsConfirmed) PetManager.Instance.AskCancelPlay();
        else PetManager.Instance.Abandon();
    }

    /// <summary>Opens the list of toys, unless the request has been sent.</summary>
    [Bound]
    void OnOpenToyBox()
    {
        if (!IsConfirmed) m_ToyBox.OnOpenToyBox();
    }

    public readonly record struct PetParam(int OtherPcInstantID, ItemInfo Target_equip_pet_info);
}
