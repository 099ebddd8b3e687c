namespace Ardo.World;

// Whoever stands between the camera and those who talk isn't drawn meanwhile.
public sealed partial class NpcTalkCameraDirection
{
    /// <summary>Where one looks at somebody, as a share of the height.</summary>
    const float FACE = 0.8f;

    /// <summary>Nearer to the eye than this a head, a hat or a blade would fill the picture, also beside the speakers.</summary>
    const float TOO_NEAR = 2;

    readonly HashSet<UnitController> m_listHidden = [];

    void HideOthers(Vector3 eye)
    {
        if (UnitManager.Instance is not { PC: { } pc } manager) return;
        UnitController[] speakers = [pc, .. manager.Units.Where(unit => unit.Node == m_npcController)];
        foreach (UnitController unit in manager.Units.Except(speakers).Append(pc))
        {
            if (Vector3.Distance(Face(unit), eye) < TOO_NEAR || (unit != pc && speakers.Any(speaker => Hides(unit, speaker, eye))))
            {
                m_listHidden.Add(unit);
                // Each new action of the unit shows it again.
                unit.p_UnitRender.SetMeshVisible(false);
            }
            else if (m_listHidden.Remove(unit)) unit.p_UnitRender.SetMeshVisible(true);
        }
    }

    void ShowOthers()
    {
        foreach (UnitController unit in m_listHidden) unit.Live()?.p_UnitRender.SetMeshVisible(true);
        m_listHidden.Clear();
    }

    static Vector3 Face(UnitController unit) => unit.p_Transform.Position + Vector3.UnitY * (float)unit.p_UnitData.UnitMetaData.Height * FACE;

    static bool Hides(UnitController unit, UnitController speaker, Vector3 eye)
    {
        Vector3 way = Face(speaker) - eye;
        return InputManager.DistanceTo(unit, new(eye, SpaceMath.Normalize(way))) < way.Length();
    }
}
