namespace Ardo.DevTools;

/// <summary>A camera behind an object; dragging rotates the view.</summary>
public sealed class ObserveCamera : Component
{
    public float m_BackDistance = 5, m_Height = 1, m_RotateX, m_RotateY;

    /// <summary>Degrees per pixel.</summary>
    public float m_RotateSpeed = 0.5f;

    public Node? m_Target;

    /// <summary>Touch position in the previous frame; zero before a drag's first frame.</summary>
    Vector2 m_vMousePos;

    public void SetTarget(Node target) => m_Target = target;

    protected override void Start() => m_RotateY = Node.Angles.Y;

    protected override void Update()
    {
        if (m_Target.Live() is not { } target) return;
        ProcessMouseKey();
        Node.Angles = new(m_RotateX, m_RotateY, 0);
        Node.Position = target.Position + (Vector3.UnitY * m_Height) - (Node.Forward * m_BackDistance);
    }

    void ProcessMouseKey()
    {
        if (Input.Touches.Count == 0)
        {
            m_vMousePos = default;
            return;
        }
        Vector2 mouse = Input.MousePosition;
        if (m_vMousePos != default)
        {
            m_RotateX += (m_vMousePos.Y - mouse.Y) * m_RotateSpeed;
            m_RotateY -= (m_vMousePos.X - mouse.X) * m_RotateSpeed;
        }
        m_vMousePos = mouse;
    }
}
