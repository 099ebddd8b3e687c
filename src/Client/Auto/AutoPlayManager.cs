using activate_meta;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_area;

namespace Ardo.Auto;

/// <summary>Lets the character do something by itself, until the player takes over. A stopped run can be kept and begun again.</summary>
public sealed class AutoPlayManager : Singleton<AutoPlayManager>, IDestroyable
{
    Node? m_autoObject;
    AutoBaseController? m_currentController, m_preController;
    IAutoControllerData? m_pControllerData;

    /// <summary>The character acts by itself.</summary>
    public bool IsAuto => Current is not null;

    /// <summary>The player does something in between.</summary>
    public bool IsPause => Current?.IsPause == true;

    /// <summary>It walks up to somebody.</summary>
    public bool IsApproach => IsAutoType(eAUTO_TYPE.Approach);

    /// <summary>The quest that it follows, or will again after an approach; 0 for none.</summary>
    public int AutoQuestMetaId => (m_preController.Live() ?? Current)?.AutoData is QuestControllerData quest ? quest.QuestMetaID : 0;

    public AutoActivateInfo? GetAutoActivateInfo { get; private set; }

    internal IReadOnlyList<Vector3>? Way => Current?.Way;

    AutoBaseController? Current => m_currentController.Live() is { IsAuto: true } running ? running : null;

    /// <summary>A stopped run waits to begin again.</summary>
    public bool IsAutoData() => m_pControllerData is not null;

    public eAUTO_TYPE GetAutoType() => Current?.AutoData?.GetAutoType() ?? eAUTO_TYPE.None;

    public bool IsAutoType(eAUTO_TYPE eType) => IsAuto && GetAutoType() == eType;

    /// <summary>Where a running walk of this kind ends in this zone; else zero.</summary>
    public Vector3 GetGoalPosition(eAUTO_TYPE eType) =>
        IsAutoType(eType) && Current is AutoMoveController walk ? walk.GetGoalPosition : default;

    /// <summary>Begins a run instead of the present one; an approach only interrupts that. Whether it has begun.</summary>
    public bool PlayAuto(IAutoControllerData pAutoData, bool bForceStart = false)
    {
        if (UnitManager.Instance?.PC is not { } pc || pc.p_UnitState.IsDead() || (!bForceStart && IsOpen(eUI_TYPE.TutorialGuide)))
            return false;
        eAUTO_TYPE type = pAutoData.GetAutoType();
        if (GetAutoController(type) is not { } controller || (!IsAuto && World.IsTown && !pc.p_UnitState.IsMoveAble())) return false;
        if (type != eAUTO_TYPE.Approach) StopAuto(bSave: false);
        else if (!CheckAutoApproach()) return false;
        m_currentController = controller;
        if (!controller.StartAuto(pc, pAutoData))
        {
            RestartPreController();
            return false;
        }
        MessageSender.Instance.GameUpdateAutoInfo(true);
        return true;
    }

    /// <summary>The player leads the character, or somebody talks: for a moment with the timer, else until it is released.</summary>
    public void SetAutoPause(bool bPause = true, bool bTimer = true) => Current?.SetPauseAuto(bPause, bTimer);

    /// <summary>The player leads the character elsewhere.</summary>
    public void StopApproachUnit()
    {
        if (IsApproach) Current!.EndAuto(bChange: true);
    }

    /// <summary>Ends the run; with <paramref name="bSave"/> <see cref="RestartAuto"/> begins it again.</summary>
    public void StopAuto(bool bSave)
    {
        if (Current is { } running) m_pControllerData = bSave ? running.AutoData : null;
        Current?.EndAuto(bChange: false);
        m_preController.Live()?.EndAuto(bChange: false);
        m_currentController = m_preController = null;
    }

    /// <summary>The character enters the zone that was just noted: what leads on from there is kept.</summary>
    public void StopAutoSave() => StopAuto(Current?.AutoData switch
    {
        QuestControllerData => World.ZoneType is AreaType_e.Field or AreaType_e.Town,
        // Who has left the zone of the goal would be led to and fro.
        MoveControllerData move => move.ZoneMetaID == World.ZoneMetaID || move.ZoneMetaID != World.BeforeZoneMetaId,
        _ => false,
    });

    public void RestartAuto()
    {
        if (m_pControllerData is not { } kept) return;
        m_pControllerData = null;
        PlayAuto(kept);
    }

    /// <summary>The run that an approach has interrupted goes on, though not before a talk is over.</summary>
    public void RestartPreController()
    {
        if (m_preController is null) return;
        (m_currentController, m_preController) = (m_preController, null);
        if (!IsOpen(eUI_TYPE.Dialog)) SetAutoPause();
    }

    public void FindAutoTarget()
    {
        if (UnitManager.Instance?.PC?.p_TargetProcessor is not { } targets) return;
        if (Current is AutoQuestController quest) quest.FindTarget(targets);
        else targets.FindTarget(0, 0);
    }

    public void SetPropTarget(UnitController pUnit)
    {
        if (IsAutoType(eAUTO_TYPE.Quest)) AutoQuestController.SetPropTarget(pUnit);
    }

    public void SetActivateInfo(sn_activate_move activateInfo) => GetAutoActivateInfo = new(
        MetaTable.Instance.Get<activate_data>(activateInfo.Meta_id),
        new((float)activateInfo.X, (float)activateInfo.Y, (float)activateInfo.Z),
        activateInfo.Type);

    /// <summary>Forgets what belongs to the zone that is left.</summary>
    public void Clear() => GetAutoActivateInfo = null;

    public void Destroy()
    {
        StopAuto(bSave: false);
        m_pControllerData = null;
        m_autoObject.Live()?.Destroy();
    }

    static Data.World World => DataManager.Instance.Access<Data.World>();

    static bool IsOpen(eUI_TYPE window) => UIManager.Instance?.IsOpenUI(window) == true;

    bool CheckAutoApproach()
    {
        if (IsOpen(eUI_TYPE.Dialog)) return false;
        StopApproachUnit();
        m_preController = Current;
        SetAutoPause(bPause: true, bTimer: false);
        return true;
    }

    AutoBaseController? GetAutoController(eAUTO_TYPE eAutoType) => eAutoType switch
    {
        eAUTO_TYPE.Move => Controller<AutoMoveController>(),
        eAUTO_TYPE.Quest => Controller<AutoQuestController>(),
        eAUTO_TYPE.Approach => Controller<AutoApproachController>(),
        _ => null,
    };

    T Controller<T>()
        where T : AutoBaseController, new()
    {
        m_autoObject = m_autoObject.Live() ?? new("AutoObject");
        return m_autoObject.GetAll<T>().Find(controller => controller.GetType() == typeof(T)) ?? m_autoObject.Add<T>();
    }
}
