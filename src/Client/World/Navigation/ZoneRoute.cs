using Ardo.Data;

namespace Ardo.World;

/// <summary>The route from the current zone to another one.</summary>
/// <param name="Gates">The number of gates on the route; 0 if there is no route.</param>
/// <param name="Gate">The position of the first gate, with its radius in W.</param>
public readonly record struct ZoneRoute(int Gates, Vector4 Gate)
{
    public Vector3 Exit => Gate.AsVector3();

    public static ZoneRoute To(int nZoneMetaId)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        HashSet<int> seen = [world.ZoneMetaID];
        Queue<(int Zone, int Gates, Vector4 First)> open = new([(world.ZoneMetaID, 0, default)]);
        while (open.TryDequeue(out (int Zone, int Gates, Vector4 First) step))
            foreach (Data.World.WarpPointInfo gate in world.GetExits(step.Zone))
            {
                Vector4 first = step.Gates == 0 ? gate.Position : step.First;
                if (gate.ZoneMetaId == nZoneMetaId) return new(step.Gates + 1, first);
                if (seen.Add(gate.ZoneMetaId)) open.Enqueue((gate.ZoneMetaId, step.Gates + 1, first));
            }
        return default;
    }
}
