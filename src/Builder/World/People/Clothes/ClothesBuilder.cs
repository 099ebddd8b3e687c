/*
 * Turns the lines of a clothes recipe into one mesh fitted to a person. Build looks up a line's
 * first word in a table of methods and runs the method on a builder made for that call. Garments
 * share the builder's mesh and add to its end, so a method that smooths or binds only its own
 * vertices, as the skirts do, notes the vertex count before it starts.
 */
namespace Ardo.Builder.World;

/// <summary>
/// Builds clothes around a body. Each garment is a method, which a line of a clothes recipe selects by name. The line's settings give its size and colours.
/// </summary>
public sealed partial class ClothesBuilder
{
    /// <summary>
    /// The table is static, so its entries take the builder as an argument. Keys match exactly,
    /// including case, and a new garment needs an entry before a recipe can name it.
    /// </summary>
    static readonly Dictionary<string, Action<ClothesBuilder, ContentLine>> Garments = new()
    {
        ["torso"] = (t, r) => t.Torso(r),
        ["legs"] = (t, r) => t.Legs(r),
        ["kneebands"] = (t, r) => t.KneeBands(r),
        ["sleeves"] = (t, r) => t.Sleeves(r),
        ["widesleeves"] = (t, r) => t.WideSleeves(r),
        ["cuffs"] = (t, r) => t.Cuffs(r),
        ["hands"] = (t, r) => t.Hands(r),
        ["boots"] = (t, r) => t.Boots(r),
        ["skirt"] = (t, r) => t.Skirt(r),
        ["panel"] = (t, r) => t.FrontPanel(r),
        ["apron"] = (t, r) => t.Apron(r),
        ["belt"] = (t, r) => t.Belt(r),
        ["strap"] = (t, r) => t.Strap(r),
        ["shoulder"] = (t, r) => t.ShoulderPlate(r),
        ["breastplate"] = (t, r) => t.Breastplate(r),
        ["vest"] = (t, r) => t.Vest(r),
        ["collar"] = (t, r) => t.HighCollar(r),
        ["mantle"] = (t, r) => t.LeafMantle(r),
        ["quiver"] = (t, r) => t.Quiver(r),
        ["scarf"] = (t, r) => t.Scarf(r),
        ["tail"] = (t, r) => t.ScarfTail(r),
        ["cape"] = (t, r) => t.Cape(r),
        ["scales"] = (t, r) => t.Scales(r),
        ["feathers"] = (t, r) => t.Feathers(r),
        ["strips"] = (t, r) => t.Strips(r),
        ["cuirass"] = (t, r) => t.Cuirass(r),
        ["ribs"] = (t, r) => t.Ribs(r),
        ["fish"] = (t, r) => t.FishShoulder(r),
        ["stove"] = (t, r) => t.StoveDoor(r),
        ["pipe"] = (t, r) => t.StovePipe(r),
        ["quills"] = (t, r) => t.Quills(r),
        ["crystals"] = (t, r) => t.Crystals(r),
        ["brush"] = (t, r) => t.Brush(r),
        ["mothwings"] = (t, r) => t.MothWings(r),
        ["coat"] = (t, r) => t.Coat(r),
        ["buttons"] = (t, r) => t.Buttons(r),
        ["pockets"] = (t, r) => t.Pockets(r),
        ["stripes"] = (t, r) => t.Stripes(r),
        ["wingsleeves"] = (t, r) => t.WingSleeves(r),
        ["hung"] = (t, r) => t.Hung(r),
        ["clock"] = (t, r) => t.Clock(r),
        ["ladder"] = (t, r) => t.Ladder(r),
        ["wardrobe"] = (t, r) => t.Wardrobe(r),
        ["bowtie"] = (t, r) => t.BowTie(r),
    };

    readonly MeshBuilder mesh = new();
    readonly Physique body;
    readonly Person person;

    ClothesBuilder(Person person)
    {
        this.person = person;
        body = person.Physique;
    }

    public static MeshBuilder Build(Person person, IEnumerable<ContentLine> garments)
    {
        var clothesBuilder = new ClothesBuilder(person);
        foreach (var garment in garments)
        {
            // One unknown name ends the whole build with an exception, so no partly dressed mesh
            // is returned.
            if (!Garments.TryGetValue(garment.Word(0), out var sew))
                throw garment.Error("unknown garment");
            sew(clothesBuilder, garment);
        }
        return clothesBuilder.mesh;
    }

    Vector3 Color(ContentLine r, string setting = "color", string? fallback = null) => person.Colors.Color(r, setting, fallback);

    /// <summary>Runs "make" and marks its vertices as skin if their colour is the player's skin colour, so that the game can replace it.</summary>
    void InSkin(ContentLine r, string setting, Action make)
    {
        // The mark is state of the mesh, so it must be set before "make" adds vertices. Any value
        // that begins with "skin" counts.
        mesh.Mark = r.Setting(setting, "").StartsWith("skin", StringComparison.Ordinal) ? TintedPart.Skin : TintedPart.None;
        make();
        // This sets None, not the earlier mark, so calls cannot be nested inside another marked
        // stretch.
        mesh.Mark = TintedPart.None;
    }

    /// <summary>
    /// The step between 14 points is 2π/14, about 25.7 degrees, and π/14 is half of it. A skirt
    /// with the default 14 points uses the same count and half step.
    /// </summary>
    static Vector3[] BodyRing(float y, float radiusX, float radiusZ, float z = 0, float exponent = 2.3f) =>
        Ring(new(0, y, z), radiusX, radiusZ, 14, exponent, MathF.PI / 14);
}
