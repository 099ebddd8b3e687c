namespace Ardo.World;

// Hides units that stand between the camera and the speakers of a dialogue.
public sealed partial class NpcTalkCameraDirection
{
    /// <summary>The height of a unit's face, as a share of its height.</summary>
    const float FACE = 0.8f;

    /// <summary>
    /// A unit whose face is nearer to the camera than this, in metres, is hidden even if it covers nobody, because it would fill the picture.
    /// </summary>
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
                // Repeated in every frame, because each new action makes the unit visible again.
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
