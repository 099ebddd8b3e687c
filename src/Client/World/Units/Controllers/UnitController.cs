using Ardo.Data;
using Ardo.Options;
using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Controls a unit of the world: its data, its model and what it does. The model may be loaded later than the unit.</summary>
public abstract partial class UnitController : UnitBase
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

    /// <summary>Whether the unit's model may be reused for another unit.</summary>
    public bool m_Pool = true;

    UnitComponet[] m_components = [];
    Quaternion m_facing = Quaternion.Identity;

    public UnitData p_UnitData { get; internal set; } = null!;

    public UnitRender p_UnitRender { get; private set; } = null!;

    public UnitAnimation p_UnitAnimation { get; private set; } = null!;

    public UnitAgent p_UnitAgent { get; private set; } = null!;

    public UnitCollider p_UnitCollider { get; private set; } = null!;

    public UnitSkill p_UnitSkill { get; private set; } = null!;

    public UnitState p_UnitState { get; private set; } = null!;

    /// <summary>The model with the unit's equipment; null until it is loaded.</summary>
    public UnitParts? p_UnitParts { get; set; }

    /// <summary>The model, turned by 180 degrees because models face backwards. Code that removes the model has to return it to its pool.</summary>
    public Node? ingame
    {
        get => p_UnitParts.Live()?.Node;
        set
        {
            ReleaseModel();
            if (value is not null) AttachModel(value);
        }
    }

    /// <summary>The direction in degrees in which the unit looks, or to which it is turning.</summary>
    public float Yaw => SpaceMath.Angles(m_facing).Y;

    /// <summary>Whether the unit is fighting, which decides its stance.</summary>
    public virtual bool IsBattle => false;

    public abstract eControllerType GetControllerType();

    /// <summary>Initialises the unit with the data that the server has sent. Its table row is already set.</summary>
    public virtual void Initialize(fade_in_info info)
    {
        p_UnitData.Initialize(info);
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

    /// <summary>Called when the model is loaded, before it is rendered for the first time.</summary>
    public virtual void playAni_OnLoadingComplete()
    {
        checkShadowOption();
        p_UnitState.Resume();
    }

    /// <summary>Puts the unit into the queue for the model that it currently needs.</summary>
    public void RequestModel() => UnitModelLoader.Instance.addInfo_ingame(this, ConfigData.BundleRootPath + Look, Kind.ObjectType);

    protected virtual string Look => p_UnitData.DisplayMetaData.Look ?? "";

    /// <summary>Releases the unit's model and pet. The unit itself stays.</summary>
    public void deleteUnitPart()
    {
        PetHandler.Instance.DeletePet(p_UnitData.InstantID);
        UnitModelLoader.Instance.deleteUnit_Ingame(this);
    }

    /// <summary>Changes the model when the unit is transformed into another one, or back.</summary>
    public virtual void changeTransform()
    {
        bool shown = ingame is not null;
        deleteUnitPart();
        p_UnitAnimation.Initialize();
        RequestModel();
        if (shown) UnitModelLoader.Instance.createUnit_Ingame(this);
    }

    /// <summary>Switches the unit's shadow on or off, as the options demand.</summary>
    public void checkShadowOption()
    {
        OPTION_STATE wanted = DataManager.Instance.Access<SystemOption>().UseShadow;
        setShadow(wanted == OPTION_STATE.eAllOn || (wanted == OPTION_STATE.eMyOn && this is PCController));
    }

    /// <summary>Switches the unit's shadow on or off. Objects never have one, nor do units without a body.</summary>
    public virtual void setShadow(bool bOn) =>
        p_UnitRender.setShadow(bOn && p_UnitData.UnitMetaData is { UnitType: not (UnitType_e.Gimmick or UnitType_e.Prop), Radius: > 0 });

    public override void Release()
    {
        RestoreActionEffects();
        foreach (UnitComponet component in m_components) component.Release();
        p_UnitData?.p_BuffInfo.Clear();
        base.Release();
    }

    /// <summary>Turns the unit to a direction on the ground, at once or at its normal speed.</summary>
    public void LookAt(Vector3 direction, bool atOnce = false)
    {
        direction.Y = 0;
        if (direction.LengthSquared() < 1e-6f) return;
        m_facing = SpaceMath.Look(direction);
        if (atOnce) Node.Rotation = m_facing;
    }

    public void LookAt(float yaw) => Node.Rotation = m_facing = SpaceMath.Euler(0, yaw, 0);

    /// <summary>Updates the unit. Called once per frame.</summary>
    public void UpdateUnit()
    {
        p_UnitAnimation.updateAction();
        p_UnitSkill.updateUnitSkill();
        p_UnitAgent.UpdateCurrentPosition();
        if (Node.Rotation != m_facing) Node.Rotation = SpaceMath.Slerp(Node.Rotation, m_facing, 1 - MathF.Exp(-TURN_SPEED * Clock.Delta));
        p_UnitState.UpdateState();
        p_UnitRender.updateRender();
    }

    public virtual void OnDead()
    {
    }

    public virtual void OnState()
    {
    }

    UnitKind Kind => this is PCController ? UnitKind.Own : UnitKind.Of(p_UnitData.UnitMetaData.UnitType);

    void AttachModel(Node model)
    {
        model.SetParent(Node, keepWorld: false);
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (Vector3.Zero, SpaceMath.Euler(0, 180, 0), Vector3.One);
        model.SetLayer(Node.Layer);
        p_UnitParts = model.GetOrAddComponent<UnitParts>();
        p_UnitRender.Initialize();
        p_UnitParts.Initialize();
        p_UnitAnimation.Initialize();
    }

    void ReleaseModel()
    {
        if (p_UnitParts.Live() is not { } parts) return;
        p_UnitState.remove_Vehicle();
        p_UnitRender.Release();
        parts.Release();
        p_UnitAnimation.Release();
        p_UnitParts = null;
    }
}
