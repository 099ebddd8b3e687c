/*
 * Shifts the followed view sideways and up or down in fixed steps for a photo, and puts it back at
 * the end. Initialize has to run first: it keeps the view and its starting values, and each step
 * then passes a changed offset to that view. END writes the starting values back and lets go of
 * the view, so later steps return true and move nothing until Initialize runs again.
 */
namespace Ardo.World;

/// <summary>Moves the camera sideways and up for a photo, step by step, and restores its position afterwards.</summary>
public sealed class PictureCameraDirection : Component
{
    /// <summary>Tolerance for rounding errors when steps are added up.</summary>
    const float SLACK = 0.001f;

    /// <summary>Metres per step.</summary>
    public float m_MoveSpeed = 0.2f;

    /// <summary>
    /// Limits the offset itself in both directions, not the way from where the photo began: from 1,
    /// ten steps of 0.2 to the right reach 3.
    /// </summary>
    public float m_MaxPositionX = 3;
    public float m_MaxPositionY = 0.2f;

    IFollowTarget? m_icamera;
    float m_Height, m_Right, m_OriginHeight, m_OriginRight, m_originZoom;
    Vector3 m_originPosition, m_originRotation;

    public enum MoveCameraDir
    {
        BEGIN = 0,
        MOVE_RIGHT = 1,
        MOVE_LEFT = 2,
        MOVE_TOP = 3,
        MOVE_BOTTOM = 4,
        END = 5,
    }

    public void Initialize(IFollowTarget camera)
    {
        m_icamera = camera;
        m_originZoom = camera.GetBackDistance();
        m_Height = m_OriginHeight = camera.GetHeight();
        m_Right = m_OriginRight = camera.GetRight();
        (m_originPosition, m_originRotation) = (Node.Parent!.Position, camera.GetAngles());
    }

    /// <summary>Moves the camera one step. Returns true if it can't go any further.</summary>
    public bool SetMoveCameraDirection(MoveCameraDir dir) => dir switch
    {
        MoveCameraDir.MOVE_RIGHT => MoveAside(m_MoveSpeed),
        MoveCameraDir.MOVE_LEFT => MoveAside(-m_MoveSpeed),
        MoveCameraDir.MOVE_TOP => MoveUp(m_MoveSpeed),
        MoveCameraDir.MOVE_BOTTOM => MoveUp(-m_MoveSpeed),
        MoveCameraDir.END => Restore(),
        _ => false,
    };

    bool MoveAside(float step)
    {
        if (m_icamera is null || MathF.Abs(m_Right + step) > m_MaxPositionX + SLACK) return true;
        m_icamera.SetRight(m_Right += step);
        return false;
    }

    bool MoveUp(float step)
    {
        if (m_icamera is null || MathF.Abs(m_Height + step) > m_MaxPositionY + SLACK) return true;
        // With IstargetCam false the view would ignore this value and take its fixed height.
        m_icamera.SetHeight(m_Height += step, IstargetCam: true);
        return false;
    }

    bool Restore()
    {
        // A repeated END finds no view and changes nothing.
        if (m_icamera is not { } view) return false;
        view.SetRight(m_OriginRight);
        view.SetHeight(m_OriginHeight, IstargetCam: true);
        view.SetRoatePosition(m_originPosition, m_originRotation);
        view.SetBackDistance(m_originZoom);
        m_icamera = null;
        return false;
    }
}
