using Ardo.Assets;
using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Runs;

/// <summary>
/// The 3D stage on which a zone shows the result of a run: characters stand on marks in front of a camera. Disposing of the stage restores the normal view.
/// </summary>
public sealed class ResultStage : IDisposable
{
    public const string CHEER = "gesture_cheer", IDLE = PlayerView.ANIM_IDLE, FALLEN = "dead";

    const string EFFECTS = "fx_dummy", CAMERA = "camera", PLACE = "player_0", IDLE_AS_THING = "idle01";

    /// <summary>How far characters stand from the centre of the picture, and the height of a character, both in metres.</summary>
    const float ASIDE = 2, PERSON = 1.68f;

    /// <summary>The aspect ratio for which stages are built. Narrower screens show the same width.</summary>
    const float FORM = 16 / 9f;

    /// <summary>The layer of visible objects, and a layer that the result camera doesn't render.</summary>
    const string THINGS = "Default", UNSEEN = "NPC";

    /// <summary>Number of the player's mark if other players are shown on both sides of him.</summary>
    const int MIDDLE = 2;

    /// <summary>Weight of a unit's width relative to its height when the unit is scaled to the size of a character.</summary>
    const float BROAD = 0.8f;

    /// <summary>Layers that the result camera doesn't render: windows, and units that are still in the zone.</summary>
    static readonly string[] RESULT_CAMERA_IGNORE_MASK = ["UI", "player", "Monster", "NPC", "OtherPC"];

    static readonly int[] s_sides = [1, 4];

    readonly Node m_stage;
    readonly List<PlayerView> m_listViews = [];
    readonly List<Node> m_listBodies = [], m_listHidden = [];
    float m_fOpening;

    ResultStage(Node stage) => m_stage = stage;

    /// <summary>Null if the stage has no camera. The world's camera then stays active.</summary>
    public Camera? Camera { get; private set; }

    /// <summary>Prepares the zone's stage without showing it; null if the zone has none.</summary>
    public static ResultStage? Find()
    {
        if (GetResultDummy() is not { } dummy) return null;
        ResultStage stage = new(dummy);
        stage.SetUp();
        return stage;
    }

    static Node? GetResultDummy() => Node.Find("result_dummy", static node => node.Parent is { Active: true });

    /// <summary>Switches from the world's camera to the stage's.</summary>
    public static void Show(Camera? camera)
    {
        if (camera.Live() is null) return;
        UIManager.Instance?.Hide(eUI_TYPE.UnitStatus, true);
        CameraHandler.Instance?.SetEnableCamera(false);
        CameraHandler.Instance?.SetActiveCamera(false);
        camera!.Node.Active = true;
    }

    /// <summary>Moves the camera so that the character stands at the left, with room for text beside him.</summary>
    public static void ShowAside(Camera? camera, PlayerView? who) => ShowAside(camera, who.Live()?.Node);

    static void ShowAside(Camera? camera, Node? who, float aside = ASIDE)
    {
        if (camera.Live()?.Node is not { } eye || who.Live() is not { } figure) return;
        eye.Position += eye.Right * (Vector3.Dot(figure.Position - eye.Position, eye.Right) + aside);
    }

    /// <summary>
    /// Moves the character sideways in the picture. <paramref name="share"/> is the distance from the centre as a share of the picture's width, negative at the
    /// left.
    /// </summary>
    public static void MoveAside(Camera? camera, PlayerView? who, float share)
    {
        if (camera.Live() is not { } eye || who.Live()?.Node is not { } figure) return;
        figure.Position = eye.ToWorld(eye.ToScreen(figure.Position) with { X = (0.5f + share) * Device.ScreenSize.X });
    }

    /// <summary>Moves the camera so that the character stands in the centre of the picture.</summary>
    public void Centre(PlayerView? who) => ShowAside(Camera, who.Live()?.Node, 0);

    /// <summary>Switches back to the world's camera.</summary>
    public static void ShowWorld()
    {
        UIManager.Instance?.Hide(eUI_TYPE.UnitStatus, false);
        CameraHandler.Instance?.SetEnableCamera(true);
        CameraHandler.Instance?.SetActiveCamera(true);
    }

    /// <summary>Switches to the stage. The zone's lights stay on, since the stage has none of its own.</summary>
    public void Show()
    {
        Show(Camera);
        EnvironmentManager.Instance?.SetLightEnable(true);
    }

    /// <summary>Returns a mark by its number, counted from 1; null if it doesn't exist.</summary>
    public Node? MarkAt(int number) => MarkAt($"{PLACE}{number}");

    public Node? MarkAt(string name) => EngineFunc.FindChildByName(name, m_stage);

    /// <summary>Puts a character on a mark; the player if <paramref name="look"/> is null. Returns null if the mark or the model is missing.</summary>
    public PlayerView? Put(int number, PlayerView.Param? look, string clip, string? then = null)
    {
        if (MarkAt(number) is not { } place || PlayerView.GetPlayerView(null, place, null) is not { } view) return null;
        view.Node.LocalRotation = Quaternion.Identity;
        if (look is { } param) view.Set(param);
        else view.SetMy(bViewSystemCostume: true, LayerSet: false);
        view.HideMirrorAndShowProjectionShadow();
        view.p_objModel?.SetLayer("Default");
        view.PlayAnim(clip, bInQueue: false);
        if (then is not null) view.PlayAnim(then, bInQueue: true);
        m_listViews.Add(view);
        return view;
    }

    /// <summary>Shows the player at the left with his current appearance.</summary>
    public void ShowPlayer()
    {
        Stand(1, UnitManager.Instance?.PC, IDLE_AS_THING);
        Show();
        ShowAside(Camera, MarkAt(1));
    }

    /// <summary>
    /// Shows the player at the left, and on both sides of him the first two other players of <paramref name="units"/>, which contains instance ids.
    /// </summary>
    public void ShowAmong(IEnumerable<int> units, string clip = CHEER)
    {
        Stand(MIDDLE, UnitManager.Instance?.PC, clip);
        foreach ((int mark, int unit) in s_sides.Zip(units.Where(unit => UnitManager.Instance?.IsPc(unit) != true)))
            Stand(mark, UnitManager.Instance?.GetUnit(unit), CHEER);
        Show();
        ShowAside(Camera, MarkAt(MIDDLE));
    }

    public void Dispose()
    {
        foreach (Node body in m_listBodies) body.Live()?.Destroy();
        m_listBodies.Clear();
        foreach (PlayerView view in m_listViews)
            if (view.Live() is not null) view.Node.Destroy();
        m_listViews.Clear();
        foreach (Node thing in m_listHidden) thing.Live()?.SetLayer(THINGS);
        m_listHidden.Clear();
        Camera.Live()?.FieldOfView = m_fOpening;
        Camera.Live()?.Node.Active = false;
        m_stage.Live()?.Active = false;
        ShowWorld();
    }

    /// <summary>Puts a unit on a mark with its current appearance. Transformed characters appear as the unit that they have become.</summary>
    void Stand(int mark, UnitController? who, string clip)
    {
        if (who?.p_UnitData is not { } data) return;
        if (data.IsTransform) PutBody(mark, data.DisplayMetaData);
        else if (who == UnitManager.Instance?.PC) Put(mark, look: null, clip, IDLE);
        else if (PlayerView.GetPlayerViewParam(data.InstantID, bLsyerSet: false) is { } look) Put(mark, look, clip, IDLE);
    }

    void PutBody(int mark, unit_data row)
    {
        if (MarkAt(mark) is not { } place
            || RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.BundleRootPath + row.Look, usePatch: true) is not { } body) return;
        body.SetParent(place, keepWorld: false);
        // Some units are wider than high, so the width counts, too.
        Vector3 size = body.GetBelow<SkinnedRenderer>(inactive: true)?.Mesh?.Bounds.Size ?? default;
        float largest = Math.Max((float)row.Height, BROAD * Math.Max(size.X, size.Z));
        (body.LocalPosition, body.LocalRotation, body.LocalScale) = (Vector3.Zero, Quaternion.Identity, new(PERSON / Math.Max(0.5f, largest)));
        body.SetLayer("Default");
        body.GetBelow<ClipPlayer>(inactive: true)?.Play(IDLE_AS_THING);
        m_listBodies.Add(body);
    }

    void SetUp()
    {
        m_stage.Active = true;
        MarkAt(EFFECTS)?.Active = true;
        if (MarkAt(CAMERA) is not { } place) return;
        place.Active = true;
        Camera = place.GetBelow<Camera>(inactive: true);
        Camera?.Enabled = true;
        Camera?.Mask = ~Layers.Mask(RESULT_CAMERA_IGNORE_MASK);
        place.Active = false;
        if (Camera is not { } eye) return;
        m_fOpening = eye.FieldOfView;
        if (eye.Aspect < FORM) eye.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(MathF.Tan(float.DegreesToRadians(m_fOpening / 2)) * FORM / eye.Aspect));
        if (MarkAt(MIDDLE) is { } mark) ClearTheWay(eye.Node.Position, mark.Position);
    }

    /// <summary>Hides usable objects that stand between the camera and the characters.</summary>
    void ClearTheWay(Vector3 eye, Vector3 people)
    {
        float far = Vector3.Distance(eye, people) + ASIDE;
        m_listHidden.AddRange(UnitManager.Instance?.Units.OfType<GimmickController>().Select(thing => thing.Node)
            .Where(thing => Vector3.Distance(eye, thing.Position) < far) ?? []);
        foreach (Node thing in m_listHidden) thing.SetLayer(UNSEEN);
    }
}
