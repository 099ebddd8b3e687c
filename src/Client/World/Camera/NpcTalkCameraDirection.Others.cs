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

    /// <summary>The hidden units, and what was visible of each: its body, its mount, and the effects on its equipment.</summary>
    readonly Dictionary<UnitController, HashSet<Renderer>> m_dicHidden = [];

    void HideOthers(Vector3 eye)
    {
        if (UnitManager.Instance is not { PC: { } pc } manager) return;
        UnitController[] speakers = [pc, .. manager.Units.Where(unit => unit.Node == m_npcController)];
        foreach (UnitController unit in manager.Units.Except(speakers).Append(pc))
        {
            if (Vector3.Distance(Face(unit), eye) < TOO_NEAR || (unit != pc && speakers.Any(speaker => Hides(unit, speaker, eye))))
            {
                if (!m_dicHidden.TryGetValue(unit, out HashSet<Renderer>? parts)) m_dicHidden[unit] = parts = [];
                // Repeated in every frame, because each new action makes the unit visible again.
                foreach (Renderer part in unit.Node.GetAll<Renderer>(below: true).Where(part => part.Enabled))
                {
                    part.Enabled = false;
                    parts.Add(part);
                }
            }
            else if (m_dicHidden.Remove(unit, out HashSet<Renderer>? hidden)) Show(hidden);
        }
    }

    void ShowOthers()
    {
        foreach (HashSet<Renderer> hidden in m_dicHidden.Values) Show(hidden);
        m_dicHidden.Clear();
    }

    static void Show(HashSet<Renderer> parts)
    {
        foreach (Renderer part in parts) part.Live()?.Enabled = true;
    }

    static Vector3 Face(UnitController unit) => unit.p_Transform.Position + Vector3.UnitY * (float)unit.p_UnitData.UnitMetaData.Height * FACE;

    static bool Hides(UnitController unit, UnitController speaker, Vector3 eye)
    {
        Vector3 way = Face(speaker) - eye;
        return InputManager.DistanceTo(unit, new(eye, SpaceMath.Normalize(way))) < way.Length();
    }
}
