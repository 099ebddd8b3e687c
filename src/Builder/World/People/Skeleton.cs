/*
 * Defines the bones that meshes are bound to and the points where things are attached. The
 * constants are indices into Bones, and they serve both as parents inside the tables and as
 * binding targets elsewhere, such as Head for hats. Dummies name their parents with the same
 * indices but have no constants of their own. The tables are filled once, when the class is first
 * used, and the code here only reads them afterwards.
 */
namespace Ardo.Builder.World;

/// <summary>The skeleton of all humans. It faces +z, and +x is its right side.</summary>
public static class Skeleton
{
    /// <summary>
    /// Each constant must equal the place of its bone in Bones. Inserting or moving an entry means
    /// renumbering everything behind it, otherwise vertices follow the wrong bone without any
    /// error.
    /// </summary>
    public const int Hips = 0;
    public const int Spine = 1;
    public const int Chest = 2;
    public const int Neck = 3;
    public const int Head = 4;
    public const int RightUpperArm = 5;
    public const int RightForearm = 6;
    public const int RightHand = 7;
    public const int LeftUpperArm = 8;
    public const int LeftForearm = 9;
    public const int LeftHand = 10;
    public const int RightThigh = 11;
    public const int RightCalf = 12;
    public const int RightFoot = 13;
    public const int LeftThigh = 14;
    public const int LeftCalf = 15;
    public const int LeftFoot = 16;
    /// <summary>
    /// PeopleStep.Importance recognises eye vertices by this index and gives them the highest
    /// weight when a mesh is simplified.
    /// </summary>
    public const int Eyes = 17;
    public const int Hair1 = 18;
    public const int Hair2 = 19;
    public const int Cape1 = 20;
    public const int Cape2 = 21;
    public const int Cape3 = 22;
    public const int SkirtFront = 23;
    public const int SkirtBack = 24;
    public const int RightWeapon = 25;
    public const int LeftWeapon = 26;
    public const int BackWeapon = 27;
    /// <summary>
    /// The lower skirt bones stand apart from their parents, SkirtFront and SkirtBack, so the
    /// numbers do not show which bones form a chain.
    /// </summary>
    public const int SkirtFrontLow = 28;
    public const int SkirtBackLow = 29;
    /// <summary>
    /// Hangs on the left weapon and rests .13 behind it, so the string moves with the bow and can
    /// also be drawn on its own.
    /// </summary>
    public const int Bowstring = 30;

    /// <summary>
    /// Positions are measured from the origin of the model, not from the parent: the head stands at
    /// 1.275, only .06 above the neck. Every parent comes before its children, so one pass in order
    /// can build on finished parents. Left bones mirror the right ones in x.
    /// </summary>
    public static readonly Bone[] Bones =
    [
        new("bip001", -1, new(0, .78f, 0)),
        new("bip001 spine", Hips, new(0, .88f, 0)),
        new("bip001 spine1", Spine, new(0, 1.03f, -.005f)),
        new("bip001 neck", Chest, new(0, 1.215f, -.005f)),
        new("bip001 head", Neck, new(0, 1.275f, 0)),
        new("bip001 r upperarm", Chest, new(.172f, 1.165f, 0)),
        new("bip001 r forearm", RightUpperArm, new(.208f, .955f, -.005f)),
        new("bip001 r hand", RightForearm, new(.232f, .752f, .01f)),
        new("bip001 l upperarm", Chest, new(-.172f, 1.165f, 0)),
        new("bip001 l forearm", LeftUpperArm, new(-.208f, .955f, -.005f)),
        new("bip001 l hand", LeftForearm, new(-.232f, .752f, .01f)),
        new("bip001 r thigh", Hips, new(.088f, .745f, 0)),
        new("bip001 r calf", RightThigh, new(.096f, .420f, .008f)),
        new("bip001 r foot", RightCalf, new(.100f, .085f, -.01f)),
        new("bip001 l thigh", Hips, new(-.088f, .745f, 0)),
        new("bip001 l calf", LeftThigh, new(-.096f, .420f, .008f)),
        new("bip001 l foot", LeftCalf, new(-.100f, .085f, -.01f)),
        new("eyes", Head, new(0, 1.435f, .14f)),
        new("hair_1", Head, new(0, 1.47f, -.15f)),
        new("hair_2", Hair1, new(0, 1.27f, -.20f)),
        new("cape_1", Chest, new(0, 1.16f, -.12f)),
        new("cape_2", Cape1, new(0, .90f, -.17f)),
        new("cape_3", Cape2, new(0, .62f, -.20f)),
        new("skirt_f", Hips, new(0, .80f, .11f)),
        new("skirt_b", Hips, new(0, .80f, -.11f)),
        new("r_weapon", RightHand, new(.245f, .680f, .03f)),
        new("l_weapon", LeftHand, new(-.245f, .680f, .03f)),
        new("b_weapon", Chest, new(0, 1.05f, -.17f)),
        new("skirt_f2", SkirtFront, new(0, .44f, .20f)),
        new("skirt_b2", SkirtBack, new(0, .44f, -.20f)),
        new("bowstring", LeftWeapon, new(-.245f, .680f, -.100f)),
    ];

    /// <summary>Named points that the game attaches things to. A parent of -1 is the model itself.</summary>
    public static readonly Bone[] Dummies =
    [
        new("dummy_top", -1, new(0, 1.95f, 0)),
        new("dummy_center", -1, new(0, .95f, 0)),
        new("dummy_bottom", -1, Vector3.Zero),
        new("dummy_cam", -1, new(0, 1.25f, 0)),
        new("dummy_flag", Chest, new(0, 1.1f, -.2f)),
        new("dummy_lhand", LeftHand, new(-.245f, .680f, .03f)),
        .. Enumerable.Range(1, 6).Select(i =>
            new Bone($"back_weapon_{i}", Chest, new((i - 3.5f) * .14f, 1.30f - .05f * MathF.Abs(i - 3.5f), -.28f))),
    ];

    /// <summary>
    /// Accepts 0 to 30. The -1 that marks a missing parent throws, so check for the root before
    /// asking for a parent's position.
    /// </summary>
    public static Vector3 Rest(int bone) => Bones[bone].Position;
}
