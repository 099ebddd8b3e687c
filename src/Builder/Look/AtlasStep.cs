/*
 * Reads the sprite recipes and the icon recipes, draws them in parallel, and splits the images by
 * name. Those with a slash in their name become separate PNG files, and the rest share one atlas,
 * written as an image and a table of positions.
 */
namespace Ardo.Builder.Look;

/// <summary>Draws every sprite of the user interface from its recipe and packs them into the atlas "look/common".</summary>
public sealed class AtlasStep : BuildStep
{
    /// <summary>Pixels per unit of the 1280 × 720 canvas.</summary>
    public const int PixelsPerUnit = 2;

    public override string Name => "atlas";
    public override IReadOnlyList<string> Sources => ["look/sprites.txt", "look/**/*icons.txt"];
    public override BuildPhase Phase => BuildPhase.FirstWindow;

    public override void Make(StepFiles files)
    {
        SpriteRecipes book = SpriteRecipes.Read(files.Source("look/sprites.txt"));
        List<SpriteRecipe> recipes = [.. book.Sprites, .. files.In("look", "icons.txt").SelectMany(file => IconRecipes.Read(file, book, files.Report))];
        // The last of the twins is blamed, so an icon that repeats a name from sprites.txt gets
        // the error. Reporting doesn't stop the step.
        foreach (IGrouping<string, SpriteRecipe> twins in recipes.GroupBy(r => r.Name).Where(g => g.Count() > 1))
            files.Report(twins.Last().Error($"there is a sprite {twins.Key} already"));

        // AsOrdered keeps the images in the order of their recipes, whichever is drawn first.
        SpriteImage[] images = [.. recipes.AsParallel().AsOrdered().Select(SpritePainter.Draw)];
        foreach (SpriteImage image in images.Where(i => i.Recipe.Name.Contains('/')))
            files.Write(image.Recipe.Name + ".png", PngFile.Encode(image.Bitmap));
        Atlas atlas = Atlas.Pack(images.Where(i => !i.Recipe.Name.Contains('/')));
        files.Write("builtin/look/common.png", atlas.Png());
        files.Write("builtin/look/common.atlas", atlas.Table());
    }
}
