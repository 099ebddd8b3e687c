using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Moves a node over the ground by the movement keys, relative to the camera's direction.</summary>
public sealed class SimpleMove : Component
{
    /// <summary>Metres per second; negative values move backwards.</summary>
    public float m_Speed = 3;

    Node? m_CamObj;

    public float Speed => m_Speed;

    /// <summary>Whether the node moved in this frame.</summary>
    public bool Moves { get; private set; }

    public void SetCamera(Node camera) => m_CamObj = camera;

    public void ChangeSpeed(float delta) => m_Speed += delta;

    protected override void Update()
    {
        Vector3 wanted = new(Way("Horizontal"), 0, Way("Vertical"));
        Moves = m_CamObj.Live() is not null && wanted != Vector3.Zero;
        if (!Moves) return;
        Vector3 ahead = m_CamObj!.Forward with { Y = 0 };
        Vector3 way = Vector3.Normalize(Vector3.Transform(wanted, SpaceMath.Look(ahead)));
        // Character models face against their node's forward direction.
        Node.Rotation = SpaceMath.Look(-way);
        Vector3 place = Node.Position + (way * m_Speed * Clock.Delta);
        Node.Position = NavMeshManager.getNearestPoint(place, ref place) ? place : Node.Position;

        // Reads both sticks, because the arrow keys count as the right one.
        static float Way(string axis) => Math.Clamp(Input.Axis($"Joystick_Left_{axis}") + Input.Axis($"Joystick_Right_{axis}"), -1, 1);
    }
}
