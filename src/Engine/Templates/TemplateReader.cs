namespace Ardo.Engine;

/// <summary>Objects from ".ui" files; what is wrong in one is logged with its line, and the rest works.</summary>
sealed class TemplateReader() : AssetReader<Node>(".ui")
{
    protected override Node Make(AssetFile file)
    {
        List<TemplateProblem> problems = [];
        Node template = Templates.Read(Path.ChangeExtension(file.Path, null), file.Text, key => Assets.Find<DataAsset>(key + ".ui")?.Text, problems);
        foreach (TemplateProblem problem in problems) Log.Warning(problem.ToString());
        return template;
    }
}
