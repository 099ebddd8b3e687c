using Ardo.Data;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The slot that mounts or dismounts the vehicle, or tells the player why he can't ride now.</summary>
public sealed class HUDVehiclesSlot : HUDCoolTimeSlot
{
    const int NO_MOUNT = 21600, BUSY = 21607, BY_THE_WATER = 21608, IN_COMPANY = 21609, NOT_HERE = 21610, ON_FOOT = 21611, RESTS = 23395,
        RIDE = 84933, NOT_IN_STORY = 84748;

    /// <summary>Lit while the player rides.</summary>
    public Node m_objOn = null!;

    public override (string Name, string Help) Tooltip => (LocalizeText.Translation(RIDE), "");

    /// <summary>Shows the cool-down after dismounting. While the player rides, no cool-down is shown, because he can always dismount.</summary>
    public void SetVehicle(bool bVehicle)
    {
        m_objOn.Active = bVehicle;
        if (bVehicle) EndCoolTime();
        else SetCoolTime(CoolTime.eTYPE.Vehicle, 0);
    }

    /// <summary>Keeps the slot clickable during the cool-down, so that a press tells the player how long it takes.</summary>
    public override void StartCoolTime(float fRemainTime, float fMaxTime)
    {
        base.StartCoolTime(fRemainTime, fMaxTime);
        SetEnable(true);
    }

    /// <summary>Mounts or dismounts, or tells the player why he can't ride.</summary>
    /// <param name="isButton">Whether the button was pressed. It only mounts a character who stands still.</param>
    public static void Vehicle(bool isButton = false)
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        int refusal = pc.p_UnitData.IsVehicle() ? 0 : Refusal(pc, isButton);
        if (refusal == 0) InputManager.Instance?.InputVehicle();
        else if (refusal == RESTS) ShowCoolDown();
        else if (refusal is NO_MOUNT or ON_FOOT)
            MsgBoxUI.Show("", $"{LocalizeText.Translation(refusal)}\n{ContentsOpenManager.Instance.GetLockReason(DisplayUIType_e.Vehicle)}".TrimEnd());
        else InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(refusal) });
    }

    /// <summary>
    /// Tells the player how many seconds of the vehicle's cool-down are left, rounded down to tenths. Returns false when the cool-down is over.
    /// </summary>
    public static bool ShowCoolDown()
    {
        float rest = RemainingCoolDown;
        if (rest > 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(RESTS, $"{MathF.Floor(rest / 100) / 10:0.0}"));
        return rest > 0;
    }

    protected override float ReadyGlow => 0.7f;

    protected override void OnClickButton() => Vehicle(isButton: true);

    protected override bool IsEndWhenEmptySkillCoolTime(CoolTime? data) => false;

    /// <summary>Remaining cool-down of the vehicle in milliseconds.</summary>
    static float RemainingCoolDown => DataManager.Instance.Access<Data.World>().GetRemainTime();

    static int Refusal(PCController pc, bool isButton) =>
        DataManager.Instance.Access<Data.Vehicle>() is { IsEquipVehicle: false } stable ? stable.countSummonsVehicle() > 0 ? ON_FOOT : NO_MOUNT
        : HotSpotManager.IsAtTheWater ? BY_THE_WATER
        : !pc.p_UnitState.IsVehicleChangePossible() || (isButton && !pc.p_UnitState.IsIdle()) ? BUSY
        : pc.WithNpcController is not null || pc.MoveNpcController is not null ? IN_COMPANY
        : QuestManager.IsPhaseQuest ? NOT_IN_STORY
        : EnvironmentManager.Instance?.IsVehicle() == false ? NOT_HERE
        : RemainingCoolDown > 0 ? RESTS
        : 0;
}
