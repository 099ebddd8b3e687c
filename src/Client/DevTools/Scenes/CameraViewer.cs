namespace Ardo.DevTools;

/// <summary>A camera that flies over the map by the keys of the left stick.</summary>
public sealed class CameraViewer : TestScene
{
    /// <summary>Metres a second, and degrees.</summary>
    public float MoveSpeed = 12, RotateSpeed = 90;

    Node m_camera = null!;

    protected override void Begin()
    {
        Node? view = World.CameraHandler.Instance?.CamObj;
        m_camera = new("Camera", Stage) { Position = view?.Position ?? default, Rotation = view?.Rotation ?? Quaternion.Identity };
        Show(m_camera.Add<Camera>());
    }

    /// <summary>Forward it keeps its height, back it goes as it looks; dragging tilts it.</summary>
    protected override void Update()
    {
        float ahead = Input.Axis("Joystick_Left_Vertical") * MoveSpeed * Clock.Delta;
        m_camera.Position += ahead > 0 ? (m_camera.Forward with { Y = 0 }) * ahead : m_camera.Forward * ahead;
        Vector2 drag = Input.Touches is [{ Delta: var moved }, ..] ? moved : default;
        Vector3 angles = m_camera.Angles;
        m_camera.Angles = new(angles.X - (drag.Y * 0.2f), angles.Y + (Input.Axis("Joystick_Left_Horizontal") * RotateSpeed * Clock.Delta) + (drag.X * 0.2f), 0);
    }
}
