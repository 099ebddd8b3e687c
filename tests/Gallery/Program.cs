namespace Ardo.Gallery;

/// <summary>Without arguments a browser of all scenes; "--picture NAME FILE [WIDTHxHEIGHT]" draws one into a PNG, "--pictures FOLDER [NAME…]" all whose names begin so, "--longer [NAME…]" tells which texts of windows would be cut off in a language with longer words, and draws them with "--longer --pictures".</summary>
static class Program
{
    static int Main(string[] args)
    {
        switch (args)
        {
            case []:
                return Browser.Open();
            case ["--list"]:
                foreach (Scene scene in Scene.All) Console.WriteLine(scene.Name);
                return 0;
            case ["--longer", "--pictures", var folder, .. var names]:
                return Pictures(folder, names, LongerTexts.Begin);
            case ["--longer", .. var names]:
                return Longer(names);
            case ["--pictures", var folder, .. var names]:
                return Pictures(folder, names);
            case ["--picture", var name, var file]:
                return Picture(name, file, 1280, 720);
            case ["--picture", var name, var file, var size] when size.Split('x') is [var width, var height]:
                return Picture(name, file, int.Parse(width), int.Parse(height));
        }
        Console.Error.WriteLine("gallery [--list | --picture NAME FILE [WIDTHxHEIGHT] | --pictures FOLDER [NAME...] | --longer [--pictures FOLDER] [NAME...]]");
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
            foreach (string line in LongerTexts.FindCut(window, names)) Console.WriteLine(line);
            return 0;
        }
    }

    static int Pictures(string folder, string[] names, Action? begin = null)
    {
        Directory.CreateDirectory(folder);
        if (Window.Open("Ardo", 1280, 720, out string error, fine: true) is not { } window)
        {
            Console.Error.WriteLine(error);
            return 1;
        }
        using (window)
        {
            begin?.Invoke();
            foreach (Scene scene in Scene.All.Where(scene => names.Length == 0 || names.Any(name => scene.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))))
            {
                File.WriteAllBytes(Path.Combine(folder, scene.Name + ".png"), Stage.Draw(window, scene).ToPng());
                Stage.Clear(scene);
            }
            return Stage.Report() ? 1 : 0;
        }
    }

    static int Picture(string name, string file, int width, int height)
    {
        if (Scene.Find(name) is not { } scene)
        {
            Console.Error.WriteLine($"There is no scene, template or window \"{name}\". Scenes: {string.Join(", ", Scene.All.Select(x => x.Name))}");
            return 2;
        }
        if (Window.Open("Ardo", width, height, out string error, fine: true) is not { } window)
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
}
