using Ardo.Assets;
using Ardo.Data;
using Ardo.Options;
using Ardo.Wire;
using character_meta;

namespace Ardo.World;

/// <summary>Keeps the target of the player's character, marks it on the ground, and locks the camera on it.</summary>
public sealed partial class TargetProcessor : Component
{
    const float MARK_HEIGHT = 0.09f;

    Node? m_AimEffectObj;
    UnitController? m_Owner;
    character_data? m_pCharacterMetaData;
    float m_fDistance, m_fAngle;
    int m_prevTarget = -1, m_nAttackMonsterID;

    /// <summary>The kinds of marks below a target.</summary>
    enum Mark
    {
        Aim = 0,
        Fishing = 1,
        Warning = 2,
    }

    public UnitController? p_Target { get => field.Live(); private set; }

    /// <summary>Whether the player wants the camera to be locked on the target.</summary>
    public bool p_LockOnState { get; set; }

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public bool IsTarget() => p_Target is { } target && !target.p_UnitState.IsDead();

    /// <summary>Whether this unit isn't the last target.</summary>
    public bool CheckChangedTarget(int nTargetId) => nTargetId != m_prevTarget || m_prevTarget < 1;

    /// <summary>Sets the target and its mark. With an effect index of 0, enemies that are stronger than the player get a warning.</summary>
    public void SetTarget(UnitController? unit, int nEffectIndex)
    {
        if (unit is null) return;
        p_Target = unit;
        m_prevTarget = unit.p_UnitData.InstantID;
        AttachEffect(unit, nEffectIndex == 0 ? MarkOf(unit) : (Mark)nEffectIndex);
    }

    public void SetTargetWithLockOn(UnitController unit, bool rotateX, int nEffectIndex, bool isProlouge)
    {
        SetTarget(unit, nEffectIndex);
        CameraHandler.Instance?.SetLockOnTarget(unit.Node, rotateX, isProlouge);
    }

    public void ClearTarget()
    {
        (p_Target, m_nAttackMonsterID) = (null, 0);
        DetachEffect();
    }

    /// <summary>
    /// Sets the angle within which targets are searched for: the angle from the options while the player pushes a direction, else that of his class.
    /// </summary>
    public void SetTargetAngle(bool bInputPad) =>
        m_fAngle = bInputPad ? DataManager.Instance.Access<SystemOption>().TargetAngle : (float)(m_pCharacterMetaData?.TargetAngle ?? 0);

    /// <summary>Updates the mark, since the player may have become stronger than the target.</summary>
    public void UpdateTargetWarning()
    {
        if (p_Target is { } target && !World.IsTown) AttachEffect(target, MarkOf(target));
    }

    /// <summary>Remembers who has hit the player. That unit becomes the target if there is no better one.</summary>
    public void SetAttackMonsterID(int nId) => m_nAttackMonsterID = nId;

    public bool CheckAttackMonsterID()
    {
        if (m_nAttackMonsterID == 0 || m_Owner is null) return false;
        UnitController? attacker = UnitManager.Instance?.GetUnit(m_nAttackMonsterID);
        m_nAttackMonsterID = 0;
        if (attacker is null || attacker.p_UnitData.UnitMetaData.Not_selectable
            || Vector3.DistanceSquared(attacker.p_Transform.Position, m_Owner.p_Transform.Position) > m_fDistance)
            return false;
        if (!attacker.p_UnitState.IsDead()) SetTarget(attacker, 0);
        return IsTarget();
    }

    protected override void OnCreated()
    {
        m_Owner = Node.Get<UnitController>();
        m_pCharacterMetaData = m_Owner?.p_UnitData.CharacterMetaData;
        if (m_pCharacterMetaData is { } row)
            (m_fDistance, m_fAngle) = ((float)(row.TargetDistance * row.TargetDistance), (float)row.TargetAngle);
        m_AimEffectObj = RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.AIM_EFFECT_PATH, usePatch: true);
        InitTargetInfo();
    }

    protected override void Update()
    {
        if (!IsTarget() && m_AimEffectObj.Live() is { Active: true }) DetachEffect();
        UpdateLockOn();
    }

    protected override void OnDestroyed()
    {
        m_AimEffectObj.Live()?.Destroy();
        if (m_strTargetBgm is not null) SoundManager.Instance?.StopMainAudio(MainAudioType.UnitTarget);
    }

    void InitTargetInfo()
    {
        ClearTarget();
        CameraHandler.Instance?.SetLockOnTarget(null, rotateX: false, isProlouge: false);
    }

    Mark MarkOf(UnitController unit) =>
        m_Owner?.p_UnitData[SyncVar.PC_COMBAT_POWER] < unit.p_UnitData.UnitMetaData.Combat_power ? Mark.Warning : Mark.Aim;

    /// <summary>Puts the mark below the target and scales it to the target's size.</summary>
    void AttachEffect(UnitController unit, Mark mark)
    {
        if (m_AimEffectObj.Live() is not { } effect) return;
        effect.Active = true;
        for (int i = 0; i < effect.Children.Count; i++) effect.Children[i].Active = i == (int)mark;
        effect.SetParent(unit.p_Transform, keepWorld: false);
        float width = (float)Math.Max(unit.p_UnitData.UnitMetaData.Radius, 0.4) * 2;
        (effect.LocalPosition, effect.LocalRotation, effect.LocalScale) =
            (new(0, MARK_HEIGHT, 0), Quaternion.Identity, new(width, 1, width));
    }

    /// <summary>Moves the mark back to the player, because it would be destroyed together with the target.</summary>
    void DetachEffect()
    {
        if (m_AimEffectObj.Live() is not { } effect) return;
        effect.SetParent(Node, keepWorld: false);
        effect.Active = false;
    }
}
