using specialdeploy_meta;

namespace Ardo.Wire;

/// <summary>The common level of a character's deployed friends, which depends on the points that they have brought.</summary>
public static class DeploymentLevel
{
    /// <summary>Returns the level that a number of points reaches, and how many points are left over, which count towards the next level.</summary>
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
