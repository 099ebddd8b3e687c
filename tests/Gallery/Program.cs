namespace Ardo.Gallery;

/// <summary>Without arguments a browser of all scenes; "--picture NAME FILE [WIDTHxHEIGHT]" draws one into a PNG.</summary>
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
            case ["--picture", var name, var file]:
                return Picture(name, file, 1280, 720);
            case ["--picture", var name, var file, var size] when size.Split('x') is [var width, var height]:
                return Picture(name, file, int.Parse(width), int.Parse(height));
        }
        Console.Error.WriteLine("gallery [--list | --picture NAME FILE [WIDTHxHEIGHT]]");
        return 2;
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
