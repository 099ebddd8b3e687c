/*
 * Begin builds the stage: three cubes, a trigger above the last one, the player's figure, its
 * portrait and a ZTest2 on a node of its own. The bound methods then each try one feature on these
 * objects, and most report through Say, which writes to the log and the label. Update moves the
 * last cube through the trigger, sets the speed of time from m_Time and listens for two keys that
 * stop routines.
 */
using Ardo.Combat;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>
/// Test scene for animations, materials, tweens, routines, triggers, rising numbers and destroyed components. A portrait of the player's character is drawn by
/// a camera of its own.
/// </summary>
public sealed class ZTest1 : TestScene
{
    const float DEEP = -3400;
    const string GATHER = "gather", SHOT = "aerialchainshot";

    static readonly Color s_red = new(1, 0, 0), s_green = new(0, 1, 0);

    public float m_Speed = 0.3f, m_conditionTexAddedPowerMax = 3;

    /// <summary>The speed of time while the scene is open.</summary>
    public float m_Time = 1;

    public Label m_lbLog = null!, m_lbNumber = null!;
    public TextureWidget m_portrait = null!;

    readonly List<MeshRenderer> m_ObjList = [];
    PlayerView? m_figure;
    ZTest2 m_ZTest2 = null!;
    Node m_runner = null!;
    Tween? m_TestTween1;
    float m_conditionTexAddedPower;
    bool isBack;

    /// <summary>
    /// Looked up on each use; without a figure or a clip player it is null, and the animation
    /// methods do nothing.
    /// </summary>
    ClipPlayer? Animation => m_figure?.p_objModel?.GetBelow<ClipPlayer>();

    protected override void Begin()
    {
        Stage.Position = Vector3.UnitY * DEEP;
        Material shared = new("unlit");
        for (int i = 0; i < 3; i++)
        {
            MeshRenderer cube = new Node("cube", Stage) { LocalPosition = new(i - 3, 0.5f, 2) }.Add<MeshRenderer>();
            (cube.Mesh, cube.SharedMaterial) = (SkillGuideMeshes.Cube(), shared);
            cube.Node.LocalScale = new(0.6f);
            m_ObjList.Add(cube);
        }
        m_runner = m_ObjList[^1].Node;
        m_runner.Add<BoxCollider>();
        BoxCollider gate = new Node("gate", Stage) { LocalPosition = new(-1, 2.5f, 2) }.Add<BoxCollider>();
        gate.IsTrigger = true;
        // Clamping the gate's centre to the other collider's bounds gives the point of those
        // bounds nearest to it. Subtracting the stage's position makes it relative to the stage.
        gate.Entered.Add(other => Say($"vHitPos = {Vector3.Clamp(gate.Node.Position, other.Bounds.Min, other.Bounds.Max) - Stage.Position}"));
        m_ZTest2 = new Node("other", Stage).Add<ZTest2>();
        m_figure = PlayerView.GetPlayerView(null, new Node("figure", Stage), null);
        m_figure?.SetMy(bViewSystemCostume: true, LayerSet: false);
        MakePortrait();
        Show(new Node("Camera", Stage) { LocalPosition = new(-1, 1.2f, -4) }.Add<Camera>());
    }

    protected override void Update()
    {
        // Written in each frame, so other methods change the speed of time through m_Time.
        Clock.Scale = m_Time;
        // The height swings between 0.5 and 2.5. The gate's centre is at 2.5, so the cube enters
        // it on its way up.
        m_runner.LocalPosition = m_runner.LocalPosition with { Y = 1.5f + MathF.Sin(Clock.Time) };
        if (Input.KeyReleased("Kp1")) m_ZTest2.StopRoutines();
        if (Input.KeyReleased("Kp2")) StopRoutines();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The scale is global and would otherwise stay slowed down in the running game.
        Clock.Scale = 1;
    }

    [Bound]
    void setSpeed()
    {
        // Switches between normal speed and m_Speed: 1 becomes 0.3 by default, and any other value
        // becomes 1.
        if (Animation?[PlayerView.ANIM_IDLE] is { } idle) idle.Speed = idle.Speed == 1 ? m_Speed : 1;
    }

    [Bound]
    void testAni1() => Animation?.Play(GATHER);

    [Bound]
    void testAni2() => Animation?.Play(SHOT);

    /// <summary>Colours all cubes that still share their material.</summary>
    [Bound]
    void testSharedMetaial() => m_ObjList[0].SharedMaterial.Set("_Color", s_red);

    /// <summary>Colours a single cube, which gets a material of its own.</summary>
    [Bound]
    void testMetaial() => m_ObjList[1].Material.Set("_Color", s_green);

    /// <summary>Runs a tween from 0 to the maximum twice. Each further call runs it once, alternately back and forth.</summary>
    [Bound]
    void testTweenTo()
    {
        // The field is null only before the first call. From then on it keeps its last tween, even
        // a finished one, so later calls get one run.
        int loops = m_TestTween1 is null ? 2 : 1;
        (float from, float to) = isBack ? (m_conditionTexAddedPowerMax, 0f) : (0f, m_conditionTexAddedPowerMax);
        isBack ^= true;
        Say($"StartTime : {Clock.Time:0.0}");
        Run();

        // The callback starts the next run while any are left. The first call goes from 0 to 3,
        // counts down to 1, goes from 0 to 3 again and then reports; the second call goes from 3
        // to 0 once.
        void Run() => m_TestTween1 = Tween.Run(this, from, to, 1, value => m_conditionTexAddedPower = value, () =>
        {
            if (--loops > 0) Run();
            else Say($"EndTime : {Clock.Time:0.0}, value {m_conditionTexAddedPower:0.0}");
        }, EaseType.linear);
    }

    [Bound]
    void stopTween()
    {
        m_TestTween1?.Stop();
        Say($"OnKill : {Clock.Time:0.0}, value {m_conditionTexAddedPower:0.0}");
    }

    [Bound]
    void testCotask1()
    {
        // The two routines belong to different components, so each has to be stopped on its own
        // component, as clear and the keys in Update do.
        StartRoutine(coCount());
        m_ZTest2.StartRoutine(m_ZTest2.coZTest2(Say));
    }

    [Bound]
    void clear()
    {
        StopRoutines();
        m_ZTest2.StopRoutines();
    }

    [Bound]
    void testInterface()
    {
        ZInterfaceTest test = new Node("interface", Stage).Add<ZInterfaceTest>();
        // m_Test and its ZInter1 must be in place before test1, which reads them and then destroys
        // the node.
        test.m_Test = new Node("called", Stage);
        test.m_Test.Add<ZInter1>();
        test.test1();
        Say("ZInter1");
    }

    /// <summary>Shows a random number that rises and disappears.</summary>
    [Bound]
    void testNumber()
    {
        Node number = m_lbNumber.Node.Copy(m_lbNumber.Node.Parent);
        number.Active = true;
        // The text is set on the copy, so the template stays unchanged for the next number.
        number.Get<Label>()!.Text = $"{App.Random.Next(1, 99999)}";
        number.Add<DamageFontUI>().m_Offset = 0.3f;
    }

    [Bound]
    void slower() => m_Time = m_Time == 1 ? 0.3f : 1;

    void MakePortrait()
    {
        const float WIDE = 256, HIGH = 320;
        Node portrait = new("portrait", Stage);
        MirelRender render = portrait.Add<MirelRender>();
        render.m_portraitMesh = new Node("frame", portrait) { LocalScale = Vector3.Zero }.Add<MeshRenderer>();
        // The mesh gets just two opposite corners, 256 by 320, and its node is scaled to zero, so
        // it gives a size but shows nothing.
        render.m_portraitMesh.Mesh = new() { Vertices = [default, new(WIDE, HIGH, 0)] };
        // The portrait node and the figure share the stage's origin, so this camera stands 1.1 in
        // front of the figure at a height of 1.5.
        render.m_camera = new Node("eye", portrait) { LocalPosition = new(0, 1.5f, -1.1f) }.Add<Camera>();
        render.m_camera.FieldOfView = 30;
        MirelTextureBind bind = m_portrait.Node.Add<MirelTextureBind>();
        (bind.m_targetTexture, bind.m_targetPortraitObject) = (m_portrait, portrait);
    }

    void Say(string text)
    {
        Debug.Log(text);
        m_lbLog.Text = text;
    }

    IEnumerator coCount()
    {
        // The loop has no end of its own and runs until the routine is stopped. Both lines of a
        // pass show the same number.
        for (int aaa = 0; ; aaa++)
        {
            yield return Wait.Seconds(1);
            Say($"Seconds aaa = {aaa}");
            yield return Wait.EndOfFrame;
            Say($"EndOfFrame aaa = {aaa}");
        }
    }
}
