/*
 * Turns the command line into one of the gallery's modes and the result into an exit code. `Main`
 * picks the mode by list patterns. `Pictures` and `Picture` open a window, let `Stage` draw into
 * it and write PNG files, while `Longer` prints what `TextOverflowCheck` finds. The code is 2 for
 * wrong arguments or an unknown scene, and 1 if no window opens or `Stage.Report` returns true.
 */
namespace Ardo.Gallery;

/// <summary>
/// Without arguments: opens a browser of all scenes.
/// "--picture NAME FILE [WIDTHxHEIGHT]" draws one scene into a PNG file.
/// "--pictures FOLDER [WIDTHxHEIGHT] [NAME…]" draws all scenes whose names begin with one of the given names.
/// "--longer [NAME…]" lists the texts in windows that would be cut off or tiny in a language with longer words; with "--pictures" it draws them.
/// </summary>
static class Program
{
    static int Main(string[] args)
    {
        switch (args)
        {
            case []:
                return SceneBrowser.Open();
            case ["--list"]:
                foreach (Scene scene in Scene.All) Console.WriteLine(scene.Name);
                return 0;
            // Has to stand before the plain "--longer" case, which would take "--pictures" and the
            // folder for scene names.
            case ["--longer", "--pictures", var folder, .. var names]:
                return Pictures(folder, names, longer: true);
            case ["--longer", .. var names]:
                return Longer(names);
            case ["--pictures", var folder, .. var names]:
                return Pictures(folder, names);
            case ["--picture", var name, var file]:
                return Picture(name, file, (1280, 720));
            // A size that can't be read, such as "big", matches no case and ends at the usage
            // text.
            case ["--picture", var name, var file, var text] when Size(text) is { } size:
                return Picture(name, file, size);
        }
        Console.Error.WriteLine(
            "gallery [--list | --picture NAME FILE [WIDTHxHEIGHT] | --pictures FOLDER [WIDTHxHEIGHT] [NAME...] | --longer [--pictures FOLDER "
            + "[WIDTHxHEIGHT]] [NAME...]]");
        return 2;
    }

    static int Longer(string[] names)
    {
        if (Window.Open("Ardo", 640, 360, out string error) is not { } window)
        {
            Console.Error.WriteLine(error);
            return 1;
        }
        using (window)
        {
            // The lines found are the result that was asked for, so the exit code stays 0.
            foreach (string line in TextOverflowCheck.FindCut(window, names)) Console.WriteLine(line);
            return 0;
        }
    }

    static int Pictures(string folder, string[] names, bool longer = false)
    {
        Directory.CreateDirectory(folder);
        (int Width, int Height) size = (1280, 720);
        // The size is optional: "640x360" is taken off the list, whereas "Abyss" is no size and
        // remains a name.
        if (names is [var first, .. var others] && Size(first) is { } asked) (size, names) = (asked, others);
        if (Window.Open("Ardo", size.Width, size.Height, out string error, fine: true) is not { } window)
        {
            Console.Error.WriteLine(error);
            return 1;
        }
        using (window)
        {
            // Comes before the first scene is built, so that the pictures show the longer texts.
            if (longer) TextOverflowCheck.Begin();
            IReadOnlyList<Scene> scenes = longer ? WindowScene.Samples : Scene.All;
            foreach (Scene scene in scenes.Where(scene =>
                names.Length == 0 || names.Any(name => scene.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))))
            {
                File.WriteAllBytes(Path.Combine(folder, scene.Name + ".png"), Stage.Draw(window, scene).ToPng());
                // The next scene uses the same window, so what this one created has to go first.
                Stage.Clear(scene);
            }
            return Stage.Report() ? 1 : 0;
        }
    }

    static int Picture(string name, string file, (int Width, int Height) size)
    {
        // Checked before a window is opened, so a mistyped name fails early and with its own exit
        // code.
        if (Scene.Find(name) is not { } scene)
        {
            Console.Error.WriteLine($"There is no scene, template or window \"{name}\". Scenes: {string.Join(", ", Scene.All.Select(x => x.Name))}");
            return 2;
        }
        if (Window.Open("Ardo", size.Width, size.Height, out string error, fine: true) is not { } window)
        {
            Console.Error.WriteLine(error);
            return 1;
        }
        using (window)
        {
            File.WriteAllBytes(file, Stage.Draw(window, scene).ToPng());
            return Stage.Report() ? 1 : 0;
        }
    }

    /// <summary>
    /// "1280x720" gives (1280, 720). "1280", "1280x" and "1x2x3" give null, and so does a capital
    /// X.
    /// </summary>
    static (int Width, int Height)? Size(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out int wide) && int.TryParse(height, out int high) ? (wide, high) : null;
}
