/*
 * Opens a window, loads the list from its template and fills it before `Run` takes over; the exit
 * code is 1 if no window opens or `Stage.Report` returns true.
 */
namespace Ardo.Gallery;

/// <summary>A window with the list of all scenes, and the chosen scene beside the list.</summary>
static class SceneBrowser
{
    public static int Open()
    {
        if (Window.Open("Ardo", 1280, 720, out string error) is not { } window)
        {
            Console.Error.WriteLine(error);
            return 1;
        }
        using (window)
        {
            Node ui = Stage.SetUp();
            List<TemplateProblem> problems = [];
            string path = Path.Combine(AppContext.BaseDirectory, "SceneList.ui");
            SceneList list = Templates.Read("SceneList", File.ReadAllText(path), _ => null, problems).Copy(ui).Get<SceneList>()!;
            // `Scene.All` doesn't contain the templates, so they are looked up by key and put at
            // the end.
            list.Fill([.. Scene.All, .. TemplateScene.Keys.Select(key => Scene.Find(key)!)], ui);
            window.Run();
            return Stage.Report() ? 1 : 0;
        }
    }
}
