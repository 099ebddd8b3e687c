using System.Runtime.CompilerServices;
using Ardo.Builder;

namespace Ardo;

/// <summary>These tests play with the content that players get, so it is built before the first of them.</summary>
static class GameContent
{
    [ModuleInitializer]
    public static void Build()
    {
        string content = ProjectFolder.Find("content"), output = Path.Combine(Path.GetDirectoryName(content)!, "build", "content");
        using StringWriter log = new();
        if (!new ContentBuild(content, output, BuildSteps.All).Run(log)) throw new InvalidOperationException(log.ToString());
    }
}
