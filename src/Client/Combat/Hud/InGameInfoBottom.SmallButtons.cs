using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Combat;

// The small buttons beside the slots, and the device's clock, battery and network.
public sealed partial class InGameInfoBottom
{
    const int NOT_WHILE_MATCHING = 900961351, NO_CHAIR_HERE = 1060, CHAIR_COSTUME = 7;
    const float CHAIR_NEWS_TIME = 3;

    public Button m_btnUIOff = null!, m_btnChair = null!;

    /// <summary>Shown while the camera can lock on to an enemy.</summary>
    public Button m_btnTargetCamera = null!;

    /// <summary>Lit while the camera follows the target.</summary>
    public Node m_objTargetCameraOn = null!;

    /// <summary>Glows for a moment when the player gets his first chair.</summary>
    public Node m_objFirstChairEnable = null!;

    public Label m_lbTime = null!;
    public Bar m_pbBattery = null!;
    public Node m_objNetworkWifi = null!, m_objNetwork3glte = null!;

    readonly MessageSubscriptions m_messages = new();

    Routine? m_DisposeTimer;

    static IFollowTarget? View => CameraHandler.Instance?.CurFollowTargetCam;

    static bool HasChairs => World.ZoneMetaData?.Chair == true;

    public void SetEnableChair(bool bEnable)
    {
        m_btnChair.Active = m_objFirstChairEnable.Active = bEnable && HasChairs;
        m_DisposeTimer?.Stop();
        if (m_btnChair.Active) m_DisposeTimer = After(CHAIR_NEWS_TIME, () => m_objFirstChairEnable.Active = false);
    }

    protected override void OnEnabled()
    {
        StartRoutine(coUIUpdateClientTime());
        StartRoutine(coUIUpdateNetworkState());
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        m_objFirstChairEnable.Active = false;
    }

    void InitializeCorner()
    {
        m_btnTargetCamera.Active = false;
        m_messages.On<Message.GameTargetCameraEnable>(message => OnGameTargetCameraEnable(message.enable));
    }

    void OnGameTargetCameraEnable(bool bEnable)
    {
        m_btnTargetCamera.Active = bEnable;
        m_objTargetCameraOn.Active = View?.GetUserDisableLockOnTarget() == false;
    }

    /// <summary>Hides the main screen and opens the photo mode.</summary>
    [Bound]
    void OnClickUIOff()
    {
        if (DataManager.Instance.Access<Party>().Search is { Step: RunRequest.eStep.Runs })
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_WHILE_MATCHING));
        else UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.Picture, default);
    }

    /// <summary>Switches the camera's lock on the target on or off.</summary>
    [Bound]
    void OnClickTargetCamera()
    {
        if (View is not { } view) return;
        bool follows = view.GetUserDisableLockOnTarget();
        view.SetUserDisableLockOnTarget(!follows);
        CameraHandler.Instance!.IsUnitLockOnState = follows;
        m_objTargetCameraOn.Active = follows;
    }

    /// <summary>Asks the server to let the character sit down on its chair, or get up.</summary>
    [Bound]
    void OnClickChair()
    {
        if (PC is not { } pc) return;
        string refusal = LocalizeText.Translation(NO_CHAIR_HERE);
        bool sits = pc.p_UnitData[SyncVar.PC_COSTUME_CHAIR_META_ID] != 0;
        if (!HasChairs) MsgBoxUI.Show("", refusal);
        else if (HotSpotManager.IsAtTheWater)
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = refusal });
        else if (pc.p_UnitState.IsChairSitChangePossible())
            NetworkManager.Instance?.cq_costume_chair_sit(sits ? 0 : DataManager.Instance.Access<Equip>().GetCostume(CHAIR_COSTUME));
    }

    IEnumerator coUIUpdateClientTime()
    {
        while (true)
        {
            m_lbTime.Text = UiFormat.TimeOfDay(Clock.Now);
            // Checks each second instead of each minute, because the device may sleep or its clock may be corrected.
            yield return Wait.RealSeconds(1);
        }
    }

    IEnumerator coUIUpdateNetworkState()
    {
        while (true)
        {
            m_objNetworkWifi.Active = Device.Reachability == 2;
            m_objNetwork3glte.Active = !m_objNetworkWifi.Active;
            m_pbBattery.Value = Device.Battery;
            yield return Wait.RealSeconds(1);
        }
    }
}
