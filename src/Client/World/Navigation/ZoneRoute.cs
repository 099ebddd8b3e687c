using Ardo.Data;

namespace Ardo.World;

/// <summary>The route from the current zone to another one.</summary>
/// <param name="Gates">The number of gates on the route; 0 if there is no route.</param>
/// <param name="Exit">The position of the first gate.</param>
public readonly record struct ZoneRoute(int Gates, Vector3 Exit)
{
    public static ZoneRoute To(int nZoneMetaId)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        HashSet<int> seen = [world.ZoneMetaID];
        Queue<(int Zone, int Gates, Vector3 Exit)> open = new([(world.ZoneMetaID, 0, default)]);
        while (open.TryDequeue(out (int Zone, int Gates, Vector3 Exit) step))
            foreach (Data.World.WarpPointInfo gate in world.GetExits(step.Zone))
            {
                Vector3 exit = step.Gates == 0 ? gate.Position.AsVector3() : step.Exit;
                if (gate.ZoneMetaId == nZoneMetaId) return new(step.Gates + 1, exit);
                if (seen.Add(gate.ZoneMetaId)) open.Enqueue((gate.ZoneMetaId, step.Gates + 1, exit));
            }
        return default;
    }
}
