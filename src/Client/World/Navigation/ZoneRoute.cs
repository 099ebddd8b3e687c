using Ardo.Data;

namespace Ardo.World;

/// <summary>The way from the present zone to another one.</summary>
/// <param name="Gates">How many gates lie on it; 0 when none leads there.</param>
/// <param name="Exit">The first of them.</param>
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
