using Ardo.World;

namespace Ardo.Auto;

/// <summary>An arrow that shows the direction and distance of the destination during automatic play.</summary>
public sealed class InGameInfoAutoDir : Component
{
    const float SHOW_DISTANCE = 15, UPDATE_TIME = 0.1f;

    public Node m_objRoot = null!;

    /// <summary>The arrow. It points up if the destination is straight ahead.</summary>
    public Node m_objDir = null!;

    public Label m_lbDistance = null!;

    Vector2 m_vQuestPos;
    float m_fUpdateTimer;

    public void Initialize() => m_objRoot.Active = false;

    public void Set(eAUTO_TYPE eAutoType, Vector3 vLocation)
    {
        (m_vQuestPos, m_fUpdateTimer) = (Flat(vLocation), 0);
        m_objRoot.Active = eAutoType is eAUTO_TYPE.Move or eAUTO_TYPE.Quest or eAUTO_TYPE.NpcQuestShortCut or eAUTO_TYPE.SpawnerMove
            && UnitManager.Instance?.PC is { } pc && Vector2.Distance(Flat(pc.p_Transform.Position), m_vQuestPos) > SHOW_DISTANCE;
    }

    /// <summary>Updates the arrow. Called every frame.</summary>
    public void UpdateAutoNav()
    {
        if (!m_objRoot.Active) return;
        if (!AutoPlayManager.Instance.IsAuto)
        {
            m_objRoot.Active = false;
            return;
        }
        m_fUpdateTimer -= Clock.Delta;
        if (m_fUpdateTimer > 0) return;
        m_fUpdateTimer += UPDATE_TIME;
        Show(m_vQuestPos, m_objRoot, m_objDir, m_lbDistance);
    }

    /// <summary>Turns an arrow towards a destination and shows the distance. Hides both near the destination.</summary>
    internal static void Show(Vector2 goal, Node root, Node arrow, Label distance)
    {
        root.Active = false;
        if (UnitManager.Instance?.PC is not { } pc || CameraHandler.Instance?.MainCamera is not { } camera) return;
        Vector2 here = Flat(pc.p_Transform.Position), way = goal - here;
        root.Active = way.Length() > SHOW_DISTANCE;
        arrow.LocalRotation = SpaceMath.Euler(0, 0, GetRoll(here - Flat(camera.Node.Position), way));
        distance.Text = $"{(int)way.Length()}m";
    }

    /// <summary>Returns the angle from the view direction to the destination on the ground, in whole degrees counter-clockwise (0 to 359).</summary>
    public static int GetRoll(Vector2 vView, Vector2 vWay)
    {
        float turn = float.RadiansToDegrees(MathF.Atan2((vView.X * vWay.Y) - (vView.Y * vWay.X), Vector2.Dot(vView, vWay)));
        return (int)(turn < 0 ? turn + 360 : turn);
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
