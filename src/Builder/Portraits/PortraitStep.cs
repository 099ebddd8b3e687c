using System.Globalization;
using Ardo.Builder.Look;

namespace Ardo.Builder.Portraits;

/// <summary>
/// Renders pictures of the game's models: for the choice of hair and clothes, for portraits and for items. Each line of look/portraits.txt is one of these:
/// For player characters: sprite, view, class, sex (m or w), number of the hair, number of the clothes.
/// For NPCs, monsters, wings, chairs, animals and plants: sprite, view, model, clip, and the time in the clip in seconds.
/// "class PREFIX CLASS" makes all pictures that the character creation needs for a class.
/// "weapons CLASS xyz…" makes a picture of each weapon of a class. Each letter is the axis of the hand along which the camera looks at that weapon.
/// "SPRITE trinket NAME COLOR COLOR" is a small item that isn't visible on characters, and "SPRITE shoe MODEL" a single shoe of a pair.
/// If the sprite's name contains a folder, the picture becomes a file in that folder and isn't added to the atlas.
/// </summary>
public sealed class PortraitStep : BuildStep
{
    const int Choices = 4;
    const string Items = "bundle/ui/texture/item/";

    public override string Name => "portraits";
    public override IReadOnlyList<string> Sources => ["look/portraits.txt", "bundle/unit/pc", "bundle/unit/npc", "bundle/unit/monster", "bundle/unit/wing",
        "bundle/unit/pet", "bundle/unit/vehicle", "bundle/unit/gimmick"];
    public override BuildPhase Phase => BuildPhase.ModelPictures;

    public override void Make(StepFiles files)
    {
        var models = new ModelCache(files);
        SpriteImage[] pictures = [.. Read(files.Source("look/portraits.txt")).AsParallel().AsOrdered().Select(p => Take(p, models))];
        Atlas atlas = Atlas.Pack(pictures.Where(p => p.Recipe.Name.Length > 0 && !p.Recipe.Name.Contains('/')));
        files.Write("builtin/look/portraits.png", atlas.Png());
        files.Write("builtin/look/portraits.atlas", atlas.Table());
        foreach (SpriteImage picture in pictures)
            if (picture.Recipe.Name.Contains('/')) Write(picture.Recipe.Name, picture);
            // The pictures of the character creation are also the item icons of the clothes.
            else if (picture.Recipe is Portrait { Texture: { } texture }) Write(Items + texture, picture);

        void Write(string key, SpriteImage picture) =>
            files.Write(key + ".png", PngFile.Encode(picture.Bitmap));
    }

    static IEnumerable<Portrait> Read(string file)
    {
        if (!File.Exists(file)) yield break;
        int line = 0;
        foreach (string text in File.ReadLines(file))
        {
            line++;
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//") continue;
            if (words is ["class", var prefix, var job])
                foreach (Portrait choice in OfClass(prefix == "-" ? "" : prefix, job, file, line)) yield return choice;
            else if (words is ["weapons", var owner, var sides])
                foreach (Portrait weapon in sides.Select((side, i) => Weapon(owner, i + 1, side, file, line))) yield return weapon;
            else if (words is [var jewel, "trinket", var form, var color, var trim])
                yield return Thing(jewel, _ => ItemIconModels.Make(form, Convert.ToUInt32(color, 16), Convert.ToUInt32(trim, 16)), file, line);
            else if (words is [var single, "shoe", var pair])
                yield return Thing(single, models => models.Find(pair)?.Half(), file, line);
            else if (words is [var name, var view, var kind, var sex, var hair, var clothes] && CameraViews.All.TryGetValue(view, out CameraView? wanted))
                yield return new Portrait(name, wanted, kind, sex == "w", hair, clothes, null, file, line);
            else if (words is [var sitter, var look, var who, var clip, var at] && CameraViews.All.TryGetValue(look, out CameraView? seen)
                && float.TryParse(at, CultureInfo.InvariantCulture, out float second))
                yield return new Portrait(sitter, seen, who, false, "", "", null, file, line) { Moment = (clip, second) };
            else throw new ContentError(file, line, $"expected: sprite view class sex hair clothes; views are {string.Join(", ", CameraViews.All.Keys)}");
        }
    }

    static IEnumerable<Portrait> OfClass(string prefix, string job, string file, int line) =>
        from woman in new[] { false, true }
        from number in Enumerable.Range(1, Choices)
        from kind in new[] { (Sprite: "hair", Part: "helmet"), (Sprite: "wear", Part: "armour"), (Sprite: "", Part: "shoes") }
        let name = kind.Sprite.Length == 0 ? "" : $"{kind.Sprite}_{prefix}_{(woman ? 'w' : 'm')}{number}"
        let texture = $"{kind.Part}_{job}_{number}{(woman ? "_female" : "")}"
        let ofHead = kind.Part == "helmet"
        select new Portrait(name, CameraViews.All[kind.Part], job, woman, $"{(ofHead ? number : 1)}", $"{(ofHead ? 1 : number)}", texture, file, line);

    static Portrait Weapon(string job, int number, char side, string file, int line) =>
        Thing($"{Items}{job}_weapon_{number}", models => models.Find($"{job}_weapon_{number}") is { } weapon ? WeaponLayout.Arrange(weapon, side)
            : null, file, line);

    static Portrait Thing(string sprite, Func<ModelCache, ModelGeometry?> model, string file, int line) =>
        new(sprite, CameraViews.All["thing"], "", false, "", "", null, file, line) { Thing = model };

    static SpriteImage Take(Portrait portrait, ModelCache models)
    {
        CameraView view = portrait.View;
        if (portrait.Thing is { } find)
        {
            ModelGeometry thing = find(models) ?? throw portrait.Error("there is no such model");
            ModelRenderer still = Before(view.Around(thing.Corners.Select(i => thing.Positions[i])));
            still.Draw(thing);
            return new SpriteImage(portrait, OutlineEffect.Around(still.Render()));
        }
        if (portrait.Moment is { } moment)
        {
            string name = models.File(portrait.Job) is null ? portrait.Job + "_ingame" : portrait.Job;
            string body = models.File(name) ?? throw portrait.Error($"there is no model {portrait.Job} or {name}");
            ModelGeometry sitter = models.Find(name)!.Posed(Pose.Of(body, moment.Clip, moment.Second));
            ModelRenderer near = Before(view.Height > 0 ? view : view.Around(sitter.Positions));
            near.Draw(sitter);
            return new SpriteImage(portrait, near.Render());
        }
        ModelRenderer modelRenderer = Before(view);
        // Long robes would hide the shoes, so the shoes are drawn alone.
        foreach (string part in view == CameraViews.All["shoes"] ? ["shoes"] : new[] { "armour", "shoes", "helmet" })
            if (models.Find(portrait.Model(part)) is { } model) modelRenderer.Draw(model);
            else if (part != "shoes") throw portrait.Error($"there is no model {portrait.Model(part)}");
        return new SpriteImage(portrait, modelRenderer.Render());

        ModelRenderer Before(CameraView seen) => new(seen, (int)(portrait.Width * AtlasStep.PixelsPerUnit)) { Exposure = .74f };
    }
}
