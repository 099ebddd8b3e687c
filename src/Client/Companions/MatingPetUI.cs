/*
 * Serves both sides of a mating request in one window: Set stores the role in
 * m_bRequestMatingPopup, and the texts and handlers branch on it. The asking side sends its
 * request in OnConfirm and stays open to wait, while the answering side accepts and closes. Cancel
 * and timeout also end in SelfClose, and OnClose tells PetManager about whatever was left
 * undecided, so a refusal is sent from there and not from OnCancel.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using money_meta;

namespace Ardo.Companions;

/// <summary>Asks another player whether his pet may mate with the player's pet, or answers such a request.</summary>
public sealed class MatingPetUI : PetRequestUI, IUIParam<MatingPetUI.MatingPetParam>
{
    const int TIME_TOGETHER = 54005, ASKS = 900979966;
    const int SEEN = 900979975, LEVEL = 900979939, COUNT = 900979938, ASKED = 54086, TOO_FAR = 54072, ENOUGH = 81069;

    public Label m_lbMainTitle = null!, m_lbMatingCount = null!, m_lbMatingLevel = null!, m_lbCost = null!, m_lbText = null!;
    public Label m_lbBtnConfirmName = null!, m_lbBtnCancelName = null!;
    public Sprite m_sprCost = null!;

    bool m_bRequestMatingPopup;

    static ConfigManager.Pet Rules => ConfigManager.Instance.config.pet;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MatingPet;

    public void Set(MatingPetParam param)
    {
        // Stored before the texts are filled, because ShowText reads it.
        m_bRequestMatingPopup = param.IsRequest;
        if (!Begin(param.OtherPcInstantID, param.Target_equip_pet_info, bAsked: !param.IsRequest, bLevels: true)) return;
        m_lbMainTitle.Text = param.IsRequest ? LocalizeText.Translation(TIME_TOGETHER) : LocalizeText.Translation(ASKS, OtherName);
        ShowText(m_lbText, 54009, 54010);
        ShowText(m_lbBtnConfirmName, 50100, 21003);
        ShowText(m_lbBtnCancelName, 50101, 51155);
        m_lbMatingCount.Text = LocalizeText.Translation(COUNT, param.remainCnt, Rules.petmatingmaxcount);
        m_lbMatingLevel.Text = param.IsRequest ? LocalizeText.Translation(LEVEL, Rules.petmatinglimitlevel) : LocalizeText.Translation(SEEN);
        m_lbCost.Text = param.IsRequest ? UiFormat.Number(Rules.petmatingcostCount) : "";
        m_sprCost.Active = param.IsRequest;
        m_sprCost.SpriteName = GameDataFunc.GetMoneyImgName((money_type_e)Rules.petmatingcostType);
        ItemManager.GetElement(PetManager.OwnPetDbId, out Item.Element own);
        // Having no matings left is reported before a level that is too low. Both pets must reach
        // the limit, so the lower level counts: with a limit of 10, levels 30 and 8 give 8 and set
        // the reason.
        m_btnRequest.DisabledReason = param.remainCnt < 1 ? LocalizeText.Translation(ENOUGH)
            : Math.Min(own.Level, param.Target_equip_pet_info.Item_reinforce_level) < Rules.petmatinglimitlevel
                ? LocalizeText.Translation(LEVEL, Rules.petmatinglimitlevel) : "";
    }

    protected override void OnConfirm()
    {
        base.OnConfirm();
        if (!m_bRequestMatingPopup)
        {
            PetManager.Instance.AskRespone(true);
            SelfClose();
            return;
        }
        m_lbBtnConfirmName.Text = LocalizeText.Translation(ASKED);
        StartWaiting();
        PetManager.Instance.AskMating(OtherPcInstantID);
    }

    protected override void OnCancel()
    {
        if (!m_bRequestMatingPopup) ShowMessage(54053);
        SelfClose();
    }

    protected override void OnTimeOver()
    {
        ShowMessage(m_bRequestMatingPopup ? 54050 : 54051);
        // Running out of time counts as a refusal for the answering side, so the text of OnCancel
        // follows too.
        if (!m_bRequestMatingPopup) ShowMessage(54053);
        SelfClose();
    }

    protected override void OnTooFar() => ShowMessage(TOO_FAR);

    protected override void OnClose()
    {
        base.OnClose();
        PetManager pets = PetManager.Instance;
        // Four cases: a confirmed request is cancelled, an unconfirmed one abandoned, and an
        // unconfirmed answer sent as a refusal. A confirmed answer sends nothing here, because
        // OnConfirm has already sent the acceptance.
        if (m_bRequestMatingPopup && IsConfirmed) pets.AskCancelMating();
        else if (!m_bRequestMatingPopup && !IsConfirmed) pets.AskRespone(false);
        else if (!IsConfirmed) pets.Abandon();
    }

    void ShowText(Label label, int nAsking, int nAnswering) => label.Text = LocalizeText.Translation(m_bRequestMatingPopup ? nAsking : nAnswering);

    /// <param name="remainCnt">How many matings are left today.</param>
    public readonly record struct MatingPetParam(int OtherPcInstantID, bool IsRequest, ItemInfo Target_equip_pet_info, int remainCnt);
}
