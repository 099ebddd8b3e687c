namespace Ardo.DevTools;

/// <summary>A free camera, moved over the map with the movement keys.</summary>
public sealed class CameraViewer : TestScene
{
    /// <summary>Metres per second and degrees per second.</summary>
    public float MoveSpeed = 12, RotateSpeed = 90;

    Node m_camera = null!;

    protected override void Begin()
    {
        Node? view = World.CameraHandler.Instance?.CamObj;
        m_camera = new("Camera", Stage) { Position = view?.Position ?? default, Rotation = view?.Rotation ?? Quaternion.Identity };
        Show(m_camera.Add<Camera>());
    }

    /// <summary>
    /// Moves and turns the camera. Forward movement keeps the height, backward movement follows the view direction. With the move pad the camera faces the
    /// direction in which it moves.
    /// </summary>
    protected override void Update()
    {
        if (World.InputManager.Instance?.GetMoveStick() is { Pressed: true, Direction: var way } && way != Vector2.Zero)
        {
            m_camera.Rotation = SpaceMath.Look(new(way.X, 0, way.Y));
            m_camera.Position += m_camera.Forward * MoveSpeed * Clock.Delta;
            return;
        }
        float ahead = Input.Axis("Joystick_Left_Vertical") * MoveSpeed * Clock.Delta;
        m_camera.Position += ahead > 0 ? (m_camera.Forward with { Y = 0 }) * ahead : m_camera.Forward * ahead;
        Vector2 drag = Input.Touches is [{ Delta: var moved }, ..] ? moved : default;
        Vector3 angles = m_camera.Angles;
        m_camera.Angles = new(angles.X - (drag.Y * 0.2f), angles.Y + (Input.Axis("Joystick_Left_Horizontal") * RotateSpeed * Clock.Delta) + (drag.X * 0.2f), 0);
    }
}
