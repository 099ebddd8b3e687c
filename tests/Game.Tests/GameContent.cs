using System.Runtime.CompilerServices;
using Ardo.Builder;

namespace Ardo;

/// <summary>Builds the game's real content before the first test of this project.</summary>
static class GameContent
{
    [ModuleInitializer]
    public static void Build()
    {
        // ./test sets this variable, and has just built the content.
        if (Environment.GetEnvironmentVariable("ARDO_TAKEN") is not null) return;
        string content = ProjectFolder.Find("content"), output = Path.Combine(Path.GetDirectoryName(content)!, "build", "content");
        using StringWriter log = new();
        if (!new ContentBuild(content, output, BuildSteps.All).Run(log)) throw new InvalidOperationException(log.ToString());
    }
}
