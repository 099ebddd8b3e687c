/*
 * Begin builds one inactive tile as the pattern for a pool, lays the first copies and shows a
 * camera that hangs on the runner node. Update turns touch into acceleration, acceleration into
 * speed, and speed into the runner's way along Z. Lay puts the pool's oldest copy at zPos, the
 * place of the next tile, so the ground grows ahead while the same few copies go round.
 */
using Ardo.Assets;
using Ardo.Combat;

namespace Ardo.DevTools;

/// <summary>
/// Test scene in which the camera runs endlessly over pooled ground tiles. While the screen is touched, the run gets faster, the field of view wider and the
/// sound louder.
/// </summary>
public sealed class Runner : TestScene
{
    const int TILES = 4, FIRST = 2;
    const float DEEP = -3000, LENGTH = 50, AHEAD = 150, FASTER = 0.15f, SLOW = 0.25f, NARROW = 60, WIDE = 80;

    static readonly Color s_ground = new(0.45f, 0.6f, 0.35f), s_post = new(0.92f, 0.62f, 0.3f);

    public Label m_lbSpeed = null!;

    /// <summary>The running sound; its volume and pitch rise with the speed.</summary>
    public string m_sound = "";

    AudioSource aud = null!;
    PoolManager m_pool = null!;
    Camera cam = null!;
    Node Tile = null!, m_runner = null!;
    float speed, acceleration, zPos;

    protected override void Begin()
    {
        Stage.Position = Vector3.UnitY * DEEP;
        m_runner = new("runner", Stage);
        cam = new Node("Camera", m_runner) { LocalPosition = new(0, 5, 0), LocalAngles = new(8, 0, 0) }.Add<Camera>();
        aud = m_runner.Add<AudioSource>();
        (aud.Clip, aud.Loop) = (RuntimeObjectManager.Instance?.Load<AudioClip>(m_sound, bErrorLog: false), true);
        aud.Play();
        m_pool = new Node("pool", Stage).Add<PoolManager>();
        m_pool.cam = cam;
        Tile = MakeTile();
        // The pool has to be filled before the first Lay, because Reuse looks the tile up and
        // takes a copy from its queue.
        m_pool.CreatePool(Tile, TILES);
        for (int i = 0; i < FIRST; i++) Lay();
        Show(cam);
    }

    protected override void Update()
    {
        // Braking weakens as the run slows down: it is 1 at speed 1, 0.5 at speed 0.25 and 0 at
        // rest.
        acceleration = Input.Touches.Count > 0 ? FASTER : -MathF.Sqrt(speed);
        speed = Math.Clamp(speed + (acceleration * Clock.Delta), 0, 1);
        cam.FieldOfView = Math.Clamp(cam.FieldOfView + (acceleration * Clock.Delta * 10), NARROW, WIDE);
        (aud.Pitch, aud.Volume) = (Math.Clamp(MathF.Sqrt(speed * 10), 1.25f, 3), Math.Clamp(speed * 0.3f, 0.5f, 0.7f));
        // The first two tiles lie at 0 and 50, the next two at 100 and 150. The fifth, at 200, is
        // due once the runner has passed 50; it takes the copy from 0, which is behind the camera
        // by then.
        if (zPos < m_runner.LocalPosition.Z + AHEAD) Lay();
        m_runner.LocalPosition += Vector3.UnitZ * speed;
        // Braking from speed 1 to 0 narrows the view by only about 10 degrees, so this step brings
        // it the rest of the way to 60.
        if (acceleration <= 0 && speed < SLOW) cam.FieldOfView = SpaceMath.Lerp(cam.FieldOfView, NARROW, Clock.Delta);
        m_lbSpeed.Text = FormattableString.Invariant($"{speed:0.00}");
    }

    void Lay()
    {
        m_pool.Reuse(Tile, Vector3.UnitZ * zPos);
        zPos += LENGTH;
    }

    Node MakeTile()
    {
        Node tile = new("tile", Stage) { Active = false };
        Box(new(0, -0.5f, 0), new(16, 1, LENGTH - 1), s_ground);
        for (int side = -1; side <= 1; side += 2) Box(new(side * 7, 2, 0), new(0.6f, 4, 0.6f), s_post);
        return tile;

        void Box(Vector3 place, Vector3 size, Color color)
        {
            MeshRenderer renderer = new Node("box", tile) { LocalPosition = place, LocalScale = size }.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (SkillGuideMeshes.Cube(), new("unlit"));
            renderer.Material.Set("_Color", color);
        }
    }
}
