using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Base of scenes with characters in armour of higher levels, made for their own class or for all classes.</summary>
public abstract class Gear : FigureScene
{
    /// <summary>Creates a character in the armour set of this number, with the first or second weapon of its class.</summary>
    public static Node Dressed(JobType_e job, bool female, int number, Node world, Vector3 place, float yaw, bool second = false)
    {
        string name = job.ToString().ToLowerInvariant();
        Node body = Parts(name, name, female, number, number, number, world, place, yaw);
        int weapon = second ? number + 2 : number;
        Wear(body, $"pc/{name}/weapon/{name}_weapon_{weapon}/{name}_weapon_{weapon}");
        return body;
    }

    /// <summary>Creates a character in armour that all classes can wear.</summary>
    public static Node Plain(bool female, int armour, int helmet, int shoes, Node world, Vector3 place, float yaw) =>
        Parts("archer", "common", female, armour, helmet, shoes, world, place, yaw);

    static Node Parts(string job, string from, bool female, int armour, int helmet, int shoes, Node world, Vector3 place, float yaw)
    {
        string sex = female ? "_female" : "";
        Node body = Unit($"pc/{job}{sex}/prefabs/{job}{sex}_ingame", world, place, yaw, "standing_idle01");
        foreach ((string slot, int number) in (ReadOnlySpan<(string, int)>)[("armour", armour), ("helmet", helmet), ("shoes", shoes)])
            Wear(body, $"pc/{from}{sex}/{slot}/{from}_{slot}_{number}{sex}/{from}_{slot}_{number}{sex}");
        return body;
    }

    /// <summary>Shows each class twice in the armour set of this number: the front row from the front, the back row from behind.</summary>
    protected static void Band(int number, Node world)
    {
        Place("lanternhill", world);
        Look(world, new(0, 1.72f, -17), new(0, 1.34f, -10), 38);
        for (int i = 0; i < Jobs.Length; i++)
        {
            float x = (i - 2) * 1.50f;
            Pose(Dressed(Jobs[i], female: i % 2 == 1, number, world, new(x + .22f, 0, -10.7f), 5 * x), "select_idle", .3f);
            Pose(Dressed(Jobs[i], female: i % 2 == 0, number, world, new(x * 1.08f - .46f, 0, -9.5f), 200), "standing_idle01", .3f);
        }
    }
}
