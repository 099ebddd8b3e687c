using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>What hangs over one unit in the world: it follows the unit, faces the camera and keeps its size on the screen.</summary>
public abstract class UnitHudItem : UIBaseItem3D
{
    const float ABOVE = 0.2f, ABOVE_SADDLE = 0.6f, FARTHEST = 26;

    /// <summary>Seconds after which it looks again whether something stands before its unit.</summary>
    const float LOOK_TIME = 0.25f;

    /// <summary>From the name down to the face: who is hidden has no name that shines over the rock.</summary>
    const float FACE = 0.4f;

    /// <summary>How fast it makes room, as a power of e a second.</summary>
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

    // Counted here, since a routine would end whenever the item is out of sight.
    float m_fLifeTime;

    /// <summary>0 while it hangs over nobody.</summary>
    public int UnitInstantId { get; private set; }

    public UnitController? Unit => m_UnitController.Live();

    public unit_data? UnitMetaData => Unit?.p_UnitData.UnitMetaData;

    /// <summary>It goes on following its unit, but doesn't show.</summary>
    public bool IsHidden { get; set; }

    /// <summary>Nearer ones of its kind stand in its place on the screen.</summary>
    public bool IsCrowdedOut { get; set; }

    /// <summary>It would show if there were room.</summary>
    public bool WantsRoom { get; private set; }

    /// <summary>By how much it has stepped up for others, in units of the interface.</summary>
    public float OverlapOffset { get; set; }

    /// <summary>Where it is on the screen, in units of the interface, and how far away.</summary>
    public Vector3 ScreenPosition { get; private set; }

    /// <summary>Something else has the player's whole attention now.</summary>
    protected virtual bool GivesWay => false;

    /// <summary>The room that it takes round its place, in units of the interface.</summary>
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

    /// <summary>Hangs itself over a unit; the dead have nothing over them, except players.</summary>
    public bool InitUnit(int nUnitInstantId)
    {
        if (UnitManager.Instance?.GetUnit(nUnitInstantId) is not { } unit || !Deserves(unit)) return false;
        (UnitInstantId, m_UnitController, m_transUnit, IsHidden) = (nUnitInstantId, unit, unit.p_Transform, false);
        SetHeight();
        return true;
    }

    /// <summary>The unit is still there and still to be marked.</summary>
    public bool IsUnit() => Unit is { } unit && UnitManager.Instance?.GetUnit(UnitInstantId) == unit && Deserves(unit);

    /// <summary>Whoever looks like another unit is as high as that one, and whoever rides as high as the mount says.</summary>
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

    /// <summary>Called in each frame after units and camera have moved.</summary>
    public override void OnUpdate(Node camera)
    {
        if (!IsUnit()) RemoveItem();
        else if (m_fLifeTime > 0 && (m_fLifeTime -= Clock.Delta) <= 0) OnTimeOver();
        else Follow(camera);
    }

    /// <summary>What is nearer to the camera lies above; its own widgets keep their order.</summary>
    public virtual void UpdateDepth(int nDepth)
    {
        if (nDepth == m_nDepth) return;
        m_nDepth = nDepth;
        for (int i = 0; i < m_arrDrawWidget.Count; i++) m_arrDrawWidget[i].Depth = nDepth + i;
    }

    /// <summary>Without a time it stays until its unit dies or leaves.</summary>
    protected void SetLifeTime(float fSeconds) => m_fLifeTime = fSeconds;

    protected virtual void OnTimeOver() => RemoveItem();

    protected virtual bool IsInSight(Vector3 vFromCamera, float fAhead) => fAhead > m_view!.Near && fAhead < FARTHEST;

    void Follow(Node camera)
    {
        if (m_view?.Node != camera) m_view = camera.Get<Camera>();
        if (m_view is null) return;
        // A mount may be gone before anybody has told of it.
        if (m_transUnit.Live() is null) SetHeight();
        m_fSeated = SpaceMath.Lerp(m_fSeated, Unit!.p_UnitState.SeatDepth, 1 - MathF.Exp(-LIFT_SPEED * Clock.Delta));
        Vector3 place = m_transUnit!.Position + (Vector3.UnitY * (m_fUnitHeight - m_fSeated)), way = place - camera.Position;
        Vector3 view = m_view.ToViewport(place);
        ScreenPosition = new(view.X * Canvas.Width, view.Y * Canvas.Height, view.Z);
        WantsRoom = !IsHidden && !GivesWay && IsInSight(way, Vector3.Dot(way, camera.Forward)) && !IsUnderHud(view)
            && !IsCovered(camera.Position, way - (Vector3.UnitY * FACE));
        Node.Active = WantsRoom && !IsCrowdedOut;
        if (!Node.Active) return;
        m_fLift = SpaceMath.Lerp(m_fLift, OverlapOffset, 1 - MathF.Exp(-LIFT_SPEED * Clock.Delta));
        WorldWidget.Place(Node, place, m_view, lift: m_fLift);
    }

    bool IsCovered(Vector3 eye, Vector3 way)
    {
        if ((m_fLook -= Clock.Delta) > 0) return m_bCovered;
        m_fLook = LOOK_TIME;
        return m_bCovered = Physics.Cast(new(eye, way), way.Length(), s_hiding, out _);
    }

    /// <summary>
    /// Where the player's own card, a boss's gauge, the map with the quests below it, and the row of skills stand, a name would only blur them.
    /// </summary>
    static bool IsUnderHud(Vector3 view)
    {
        float left = view.X * Canvas.Width, right = Canvas.Width - left, top = (1 - view.Y) * Canvas.Height;
        return (left < 390 && top < 165) || (right < 240 && top < 225) || (right < 310 && top is > 190 and < 320)
            || (MathF.Abs(left - right) < 620 && (top < 100 || top > Canvas.Height - 80))
            || (top is > 80 and < 300 && IsUnderNews(left, right));
    }

    /// <summary>A new level is told in the middle, and what opens from now on beside the menu.</summary>
    static bool IsUnderNews(float left, float right) => NoticeQueue.Instance.IsSpeaking && UIManager.Instance is { } ui
        && ((MathF.Abs(left - right) < 620 && ui.IsOpenUI(eUI_TYPE.LevelUp)) || (MathF.Abs(right - 996) < 260 && ui.IsOpenUI(eUI_TYPE.ContentsOpen)));

    static bool Deserves(UnitController unit) =>
        unit.GetControllerType() == UnitController.eControllerType.PLAYER || !unit.p_UnitState.IsDead();
}
