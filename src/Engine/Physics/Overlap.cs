namespace Ardo.Engine;

/// <summary>Whether two shapes touch, found by stepping between the points where they are nearest to each other.</summary>
static class Overlap
{
    const int MostSteps = 24;
    const float Touching = 1e-3f;

    public static bool Of(Collider a, Collider b) => Of(a.Closest, b, a.Box.Center);

    /// <summary>The first shape is given by its nearest point to any other.</summary>
    public static bool Of(Func<Vector3, Vector3> closest, Collider other, Vector3 start)
    {
        Vector3 mine = closest(start);
        float last = float.PositiveInfinity;
        for (int i = 0; i < MostSteps; i++)
        {
            Vector3 theirs = other.Closest(mine);
            mine = closest(theirs);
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
