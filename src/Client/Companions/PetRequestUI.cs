using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Companions;

/// <summary>
/// Base of the windows for requests between two players about their pets, with a time limit for the answer. The window closes if the other player walks away
/// before the request is sent. Closing it declines the request.
/// </summary>
public abstract class PetRequestUI : UIBase2D
{
    const int YOURS = 54007;

    public Button m_btnRequest = null!, m_btnCancel = null!;
    public PetItemSlot m_pMyPetSlot = null!, m_pOtherPetSlot = null!;

    /// <summary>The owners' names above the two pets.</summary>
    public Label m_lbSlotTitle1 = null!, m_lbSlotTitle2 = null!;

    /// <summary>Remaining seconds for the answer.</summary>
    public Label m_lbMatingWaitCount = null!;

    /// <summary>Shown until the request is sent.</summary>
    public Node m_objArrow = null!;

    UnitController? m_pOtherUnit;
    double m_fStartTime;

    protected int OtherPcInstantID { get; private set; }

    protected string OtherName => Label.Escape(m_pOtherUnit?.p_UnitData.Name ?? "");

    /// <summary>Whether the player has clicked the confirm button.</summary>
    protected bool IsConfirmed { get; private set; }

    static double MaxTime => ConfigManager.Instance.config.pet.petRequestWaitSeconds - 1;

    public override eBACK_TYPE Back()
    {
        OnCancel();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Shows both pets. Returns false and closes the window if the other player has left.</summary>
    protected bool Begin(int nOtherId, ItemInfo pOther, bool bAsked, bool bLevels)
    {
        (OtherPcInstantID, IsConfirmed, m_fStartTime) = (nOtherId, false, 0);
        m_pOtherUnit = UnitManager.Instance?.GetUnit(nOtherId);
        if (m_pOtherUnit is null)
        {
            SelfClose();
            return false;
        }
        m_btnRequest.isEnabled = true;
        (bAsked ? m_lbSlotTitle2 : m_lbSlotTitle1).Text = LocalizeText.Translation(YOURS);
        (bAsked ? m_lbSlotTitle1 : m_lbSlotTitle2).Text = OtherName;
        (bAsked ? m_pOtherPetSlot : m_pMyPetSlot).SetOwn(bLevels);
        (bAsked ? m_pMyPetSlot : m_pOtherPetSlot).SetData(pOther.Item_meta_id, pOther.Item_sub_name, bLevels ? pOther.Item_reinforce_level : 0);
        m_lbMatingWaitCount.Active = bAsked;
        m_objArrow.Active = !bAsked;
        if (bAsked) m_fStartTime = Clock.WallTime;
        return true;
    }

    /// <summary>Called when the request has been sent: starts the time limit.</summary>
    protected void StartWaiting()
    {
        m_lbMatingWaitCount.Active = true;
        m_objArrow.Active = false;
        m_fStartTime = Clock.WallTime;
    }

    [Bound]
    protected virtual void OnConfirm()
    {
        m_btnRequest.isEnabled = false;
        IsConfirmed = true;
        AutoPlayManager.Instance.WaitForPlayer(static () => !PetManager.Instance.IsExchange);
    }

    [Bound]
    protected virtual void OnCancel() => SelfClose();

    /// <summary>Called when the time limit has passed without an answer.</summary>
    protected abstract void OnTimeOver();

    protected abstract void OnTooFar();

    protected static void ShowMessage(int nText) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText));

    protected override void Update()
    {
        if (!IsActive) return;
        if (m_fStartTime > 0)
        {
            double left = MaxTime - (Clock.WallTime - m_fStartTime);
            m_lbMatingWaitCount.Text = $"{Math.Max(0, (int)left)}";
            if (left <= 0) OnTimeOver();
        }
        else if (m_pOtherUnit.Live() is { } other && UnitManager.Instance?.PC is { } pc
            && Vector3.Distance(pc.p_Transform.Position, other.p_Transform.Position) > PetManager.OTHER_DIST)
        {
            OnTooFar();
            SelfClose();
        }
    }
}
