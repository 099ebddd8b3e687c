using Ardo.Auto;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Dialogue;

/// <summary>Leads a player who hasn't learned to sow to an empty bed. There the window for sowing opens, and with it the guide.</summary>
static class EmptyBed
{
    /// <summary>Distance in metres within which the character walks to an empty bed by itself.</summary>
    const float NEAR = 15;

    /// <summary>Distance in metres from a bed at which a walk to it is over.</summary>
    const float ARRIVED = 4;

    /// <summary>Returns the nearest empty bed; null if none is near.</summary>
    public static CropController? Find() => UnitManager.Instance is { PC: { } pc } units
        ? units.GetAroundUnitList(pc, NEAR).OfType<CropController>().Where(crop => crop.GetProgress() == CropController.ePROGRESS.None)
            .MinBy(crop => Vector3.Distance(crop.p_Transform.Position, pc.p_Transform.Position)) : null;

    public static void WalkThere()
    {
        if (TutorialManager.Instance.IsDue(DisplayUIType_e.Farm) && Find() is { } bed)
            AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(bed), bForceStart: false);
    }

    /// <summary>Walks to an empty bed after the player's walk to the garden, unless he has ended that walk early.</summary>
    public static void WalkThereAfter(SpawnerMoveControllerData walk) => WaitManager.Instance.OnRunWaitAction(nameof(EmptyBed),
        [static () => !AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.SpawnerMove) && !AutoPlayManager.Instance.IsAutoData()], () =>
        {
            // The window for sowing would cover what the player has opened meanwhile.
            if (UnitManager.Instance?.PC is { } pc && WalkPath.Distance(pc.p_Transform.Position, walk.GoalPosition) <= ARRIVED && !QuestProcessor.IsBusy())
                WalkThere();
        }, bReplace: true);
}
