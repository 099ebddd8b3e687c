namespace Ardo.Engine;

/// <summary>Reads nodes from ".ui" template files. Errors are logged with their line, and the rest of the file is used.</summary>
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
