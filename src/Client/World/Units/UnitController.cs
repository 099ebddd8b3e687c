using Ardo.Combat;
using Ardo.Options;
using Ardo.Wire;
using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Leads one unit of the world: its data, its model and what it does. The model may come later than the unit.</summary>
public partial class UnitController : UnitBase
{
    public enum eControllerType
    {
        NONE = 0,
        PLAYER = 1,
        PROP = 2,
        GIMMICK = 3,
        CROP = 4,
        MAPITEM = 5,
        CREATURE = 6,
        FLAG = 7,
        SKILL_PLAYER = 8,
    }

    const float TURN_SPEED = 14;

    UnitComponet[] m_components = [];
    Quaternion m_facing = Quaternion.Identity;

    public UnitData p_UnitData { get; private set; } = null!;

    public UnitRender p_UnitRender { get; private set; } = null!;

    public UnitAnimation p_UnitAnimation { get; private set; } = null!;

    public UnitAgent p_UnitAgent { get; private set; } = null!;

    public UnitCollider p_UnitCollider { get; private set; } = null!;

    public UnitSkill p_UnitSkill { get; private set; } = null!;

    public UnitState p_UnitState { get; private set; } = null!;

    /// <summary>The model that wears the unit's equipment; none until it is there.</summary>
    public UnitParts? p_UnitParts { get; set; }

    /// <summary>Where it looks, or is about to, in degrees.</summary>
    public float Yaw => Space.Angles(m_facing).Y;

    /// <summary>It stands and runs ready to fight.</summary>
    public virtual bool IsBattle => false;

    public virtual eControllerType GetControllerType() => eControllerType.PROP;

    public void Initialize(unit_data row, fade_in_info info, IReadOnlyDictionary<SyncVar, int> variables)
    {
        p_UnitData = new(row)
        {
            UnitName = info.Name ?? "", GuildName = info.Guild_name ?? "", TeamId = new(info.Team_id), p_MoveSpeed = (float)info.Move_speed,
        };
        foreach ((SyncVar variable, int value) in variables) p_UnitData[variable] = value;
        foreach (ardo_msg_buff.buff_info2 buff in info.Buff_infos ?? []) p_UnitData.p_BuffInfo.Add(buff);
        m_facing = Node.Rotation;
        m_components =
        [
            p_UnitRender = Node.GetOrAddComponent<UnitRender>(),
            p_UnitAnimation = Node.GetOrAddComponent<UnitAnimation>(),
            p_UnitAgent = Node.GetOrAddComponent<UnitAgent>(),
            p_UnitCollider = Node.GetOrAddComponent<UnitCollider>(),
            p_UnitSkill = Node.GetOrAddComponent<UnitSkill>(),
            p_UnitState = Node.GetOrAddComponent<UnitState>(),
        ];
        foreach (UnitComponet component in m_components) component.Initialize();
    }

    /// <summary>Takes its model, turned round: models look backwards.</summary>
    public void SetModel(Node model)
    {
        model.SetParent(Node, keepWorld: false);
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (Vector3.Zero, Space.Euler(0, 180, 0), Vector3.One);
        model.SetLayer(Node.Layer);
        p_UnitParts = model.GetOrAddComponent<UnitParts>();
        p_UnitRender.Initialize();
        p_UnitParts.Initialize();
        p_UnitAnimation.Initialize();
        OnModel();
        p_UnitState.Resume();
    }

    /// <summary>Gives its model back.</summary>
    public Node? TakeModel()
    {
        if (p_UnitParts.Live() is not { } parts) return null;
        p_UnitState.remove_Vehicle();
        p_UnitRender.Release();
        parts.Release();
        p_UnitAnimation.Release();
        p_UnitParts = null;
        return parts.Node;
    }

    public override void Release()
    {
        RestoreActionEffects();
        foreach (UnitComponet component in m_components) component.Release();
        p_UnitData?.p_BuffInfo.Clear();
        base.Release();
    }

    /// <summary>Ends the effects that still belong to the unit.</summary>
    public void RestoreActionEffects() => EffectManager.Instance?.ForceRestoreEffect(Node.InstanceId);

    /// <summary>Turns towards a direction over the ground, at once or as fast as bodies turn.</summary>
    public void LookAt(Vector3 direction, bool atOnce = false)
    {
        direction.Y = 0;
        if (direction.LengthSquared() < 1e-6f) return;
        m_facing = Space.Look(direction);
        if (atOnce) Node.Rotation = m_facing;
    }

    public void LookAt(float yaw) => Node.Rotation = m_facing = Space.Euler(0, yaw, 0);

    /// <summary>The unit's part of a frame.</summary>
    public void UpdateUnit()
    {
        p_UnitAnimation.updateAction();
        p_UnitSkill.updateUnitSkill();
        p_UnitAgent.UpdateCurrentPosition();
        if (Node.Rotation != m_facing) Node.Rotation = Space.Turn(Node.Rotation, m_facing, 1 - MathF.Exp(-TURN_SPEED * Clock.Delta));
        p_UnitState.UpdateState();
        p_UnitRender.updateRender();
    }

    /// <summary>The unit has begun to fall.</summary>
    public virtual void OnDead()
    {
    }

    /// <summary>The unit has begun to do something else.</summary>
    public virtual void OnState()
    {
    }

    /// <summary>The model stands, and nothing has drawn it yet.</summary>
    protected virtual void OnModel() => BuffManager.Instance?.RefreshBuff(this);
}
