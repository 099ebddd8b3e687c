namespace Ardo.Engine;

/// <summary>Tests whether two colliders touch: goes back and forth between the closest points of the two until their distance no longer shrinks.</summary>
static class Overlap
{
    const int MostSteps = 24;
    const float Touching = 1e-3f;

    public static bool Of(Collider a, Collider b)
    {
        Vector3 mine = a.Closest(a.Box.Center);
        float last = float.PositiveInfinity;
        for (int i = 0; i < MostSteps; i++)
        {
            Vector3 theirs = b.Closest(mine);
            mine = a.Closest(theirs);
            float apart = Vector3.Distance(mine, theirs);
            if (apart < Touching)
                return true;
            if (last - apart < Touching / 10)
                return false;
            last = apart;
        }
        return false;
    }
}
