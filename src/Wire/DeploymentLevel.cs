using specialdeploy_meta;

namespace Ardo.Wire;

/// <summary>How good company somebody and his helpers are, by the points that they have gathered.</summary>
public static class DeploymentLevel
{
    /// <summary>The level of a sum of points, and what is left of them towards the next one.</summary>
    public static (int Level, int Left) At(specialdeploy_data? steps, int points)
    {
        int level = 0;
        foreach (specialdeploy_set_info step in steps?.Level_set_list ?? [])
        {
            if (points < step.Exp)
                continue;
            points -= step.Exp;
            level++;
        }
        return (level, points);
    }
}
