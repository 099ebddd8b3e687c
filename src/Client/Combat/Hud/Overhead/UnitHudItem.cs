using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>Base of the UI items above units: each follows its unit, faces the camera and keeps its size on the screen.</summary>
public abstract class UnitHudItem : UIBaseItem3D
{
    const float ABOVE = 0.2f, ABOVE_SADDLE = 0.6f, FARTHEST = 26;

    /// <summary>Seconds between two checks whether something hides the unit from the camera.</summary>
    const float LOOK_TIME = 0.25f;

    /// <summary>
    /// Metres from the item down to the unit's face. The visibility check aims there, so that no name shows above a rock that hides its unit.
    /// </summary>
    const float FACE = 0.4f;

    /// <summary>How fast the item moves to a new height to make room for others: it covers 63 % of the way in 1 / LIFT_SPEED seconds.</summary>
    const float LIFT_SPEED = 10;

    static readonly int s_hiding = Layers.Mask("Background_Terrain", "Background_ViewBlock_Passless", "Background_ViewBlock_AlphaBlend");

    UnitController? m_UnitController;
    Action<UnitHudItem>? m_onRemove;
    Node? m_transUnit;
    Camera? m_view;
    List<Widget> m_arrDrawWidget = [];
    float m_fUnitHeight;
    int? m_nDepth;

    float m_fLook, m_fLift, m_fSeated;
    bool m_bCovered;

    // Seconds until the item is removed; 0 for no limit. Counted down per frame, because a coroutine would end when the item becomes inactive.
    float m_fLifeTime;

    /// <summary>Instance id of the unit below the item; 0 for none.</summary>
    public int UnitInstantId { get; private set; }

    public UnitController? Unit => m_UnitController.Live();

    public unit_data? UnitMetaData => Unit?.p_UnitData.UnitMetaData;

    /// <summary>Whether the item is hidden. A hidden item still follows its unit.</summary>
    public bool IsHidden { get; set; }

    /// <summary>Whether the item is hidden because the items of nearer units take its place on the screen.</summary>
    public bool IsCrowdedOut { get; set; }

    /// <summary>Whether the item would be visible if no other item were in its way.</summary>
    public bool WantsRoom { get; private set; }

    /// <summary>How far the item is moved up to make room for others, in UI units.</summary>
    public float OverlapOffset { get; set; }

    /// <summary>X and Y are the screen position in UI units, Z is the distance from the camera.</summary>
    public Vector3 ScreenPosition { get; private set; }

    /// <summary>Whether the item is hidden at the moment so that it doesn't distract the player, for example during a boss fight.</summary>
    protected virtual bool GivesWay => false;

    /// <summary>Whether the item is visible at any distance and also behind houses and trees.</summary>
    protected virtual bool IsLandmark => false;

    /// <summary>The space that the item needs around its position, in UI units.</summary>
    public virtual (float Wide, float Below, float Above) Room => (110, 12, 12);

    public override void Initialize()
    {
        m_arrDrawWidget = Node.GetAll<Widget>(below: true, inactive: true);
        Reset();
    }

    public override void Destroy()
    {
        Reset();
        m_onRemove = null;
    }

    /// <summary>Attaches the item to a unit. Returns false for units that don't exist or are dead, except for dead players.</summary>
    public bool InitUnit(int nUnitInstantId)
    {
        if (UnitManager.Instance?.GetUnit(nUnitInstantId) is not { } unit || !Deserves(unit)) return false;
        (UnitInstantId, m_UnitController, m_transUnit, IsHidden) = (nUnitInstantId, unit, unit.p_Transform, false);
        SetHeight();
        return true;
    }

    /// <summary>Whether the unit still exists and is alive (dead players keep their items).</summary>
    public bool IsUnit() => Unit is { } unit && UnitManager.Instance?.GetUnit(UnitInstantId) == unit && Deserves(unit);

    /// <summary>Sets the item's height. A transformed unit uses the height of its displayed form; for a riding unit, the item is above the vehicle.</summary>
    public void SetHeight()
    {
        if (Unit is not { } unit) return;
        UnitData data = unit.p_UnitData;
        bool built = unit.p_UnitParts is not null;
        if (built && MetaTable.Instance.Get<unit_data>(data[SyncVar.UNIT_META_ID_DISPLAY]) is { } shown)
            (m_transUnit, m_fUnitHeight) = (unit.p_Transform, (float)shown.Height);
        else if (built && data.IsVehicle() && unit.p_UnitState.p_VehicleController?.p_dummy_cam is { } saddle)
            (m_transUnit, m_fUnitHeight) = (saddle, ABOVE_SADDLE);
        else
            (m_transUnit, m_fUnitHeight) = (unit.p_Transform, (float)data.UnitMetaData.Height + ABOVE);
    }

    public void SetRemoveCallback(Action<UnitHudItem> onRemove) => m_onRemove = onRemove;

    public void RemoveItem()
    {
        Reset();
        m_onRemove?.Invoke(this);
    }

    public virtual void Reset()
    {
        Node.Active = IsHidden = IsCrowdedOut = WantsRoom = m_bCovered = false;
        (UnitInstantId, m_UnitController, m_transUnit, m_fUnitHeight, m_fLifeTime, OverlapOffset, m_fLift, m_fSeated) = (0, null, null, 0, 0, 0, 0, 0);
    }

    /// <summary>Moves the item with its unit. Removes the item when its unit is gone. Called each frame after units and camera have moved.</summary>
    public override void OnUpdate(Node camera)
    {
        if (!IsUnit()) RemoveItem();
        else if (m_fLifeTime > 0 && (m_fLifeTime -= Clock.Delta) <= 0) OnTimeOver();
        else Follow(camera);
    }

    /// <summary>Sets the drawing order. Nearer items are on top; the widgets within the item keep their order.</summary>
    public virtual void UpdateDepth(int nDepth)
    {
        if (nDepth == m_nDepth) return;
        m_nDepth = nDepth;
        for (int i = 0; i < m_arrDrawWidget.Count; i++) m_arrDrawWidget[i].Depth = nDepth + i;
    }

    /// <summary>Removes the item after this many seconds; 0 keeps it until the unit dies or leaves.</summary>
    protected void SetLifeTime(float fSeconds) => m_fLifeTime = fSeconds;

    protected virtual void OnTimeOver() => RemoveItem();

    protected virtual bool IsInSight(Vector3 vFromCamera, float fAhead) => fAhead > m_view!.Near && (IsLandmark || fAhead < FARTHEST);

    void Follow(Node camera)
    {
        if (m_view?.Node != camera) m_view = camera.Get<Camera>();
        if (m_view is null) return;
        // The item may be attached to a vehicle, which can be destroyed before the message about dismounting arrives.
        if (m_transUnit.Live() is null) SetHeight();
        m_fSeated = SpaceMath.Lerp(m_fSeated, Unit!.p_UnitState.SeatDepth, 1 - MathF.Exp(-LIFT_SPEED * Clock.Delta));
        Vector3 place = m_transUnit!.Position + (Vector3.UnitY * (m_fUnitHeight - m_fSeated)), way = place - camera.Position;
        Vector3 view = m_view.ToViewport(place);
        ScreenPosition = new(view.X * Canvas.Width, view.Y * Canvas.Height, view.Z);
        WantsRoom = !IsHidden && !GivesWay && IsInSight(way, Vector3.Dot(way, camera.Forward)) && !IsUnderHud(view)
            && (IsLandmark || !IsCovered(camera.Position, way - (Vector3.UnitY * FACE)));
        Node.Active = WantsRoom && !IsCrowdedOut;
        if (!Node.Active) return;
        m_fLift = SpaceMath.Lerp(m_fLift, OverlapOffset, 1 - MathF.Exp(-LIFT_SPEED * Clock.Delta));
        WorldWidget.Place(Node, place, m_view, lift: m_fLift);
    }

    bool IsCovered(Vector3 eye, Vector3 way)
    {
        if ((m_fLook -= Clock.Delta) > 0) return m_bCovered;
        m_fLook = LOOK_TIME;
        Ray sight = new(eye, way);
        return m_bCovered = Physics.Cast(sight, way.Length(), s_hiding, out _) && Physics.CastAll(sight, way.Length(), s_hiding)
            .Any(hit => hit.Collider.Node.Get<WorldPropObject>() is not { IsSeeThrough: true });
    }

    /// <summary>Returns whether the position is behind a part of the main screen: player panel, boss gauge, minimap, quest list or skill slots.</summary>
    static bool IsUnderHud(Vector3 view)
    {
        float left = view.X * Canvas.Width, right = Canvas.Width - left, top = (1 - view.Y) * Canvas.Height;
        return (left < 390 && top < 165) || (right < 240 && top < 225) || (right < 310 && top is > 190 and < 320)
            || (MathF.Abs(left - right) < 620 && (top < 100 || top > Canvas.Height - 80))
            || (top is > 80 and < 300 && IsUnderNotice(left, right));
    }

    /// <summary>Returns whether the position is behind the level-up notice in the middle, or the notice for unlocked features beside the menu.</summary>
    static bool IsUnderNotice(float left, float right) => NoticeQueue.Instance.IsSpeaking && UIManager.Instance is { } ui
        && ((MathF.Abs(left - right) < 620 && ui.IsOpenUI(eUI_TYPE.LevelUp)) || (MathF.Abs(right - 996) < 260 && ui.IsOpenUI(eUI_TYPE.ContentsOpen)));

    static bool Deserves(UnitController unit) =>
        unit.GetControllerType() == UnitController.eControllerType.PLAYER || !unit.p_UnitState.IsDead();
}
