using Ardo.Assets;

namespace Ardo.Ui;

/// <summary>Every template loads without an error message, and every window opens and closes.</summary>
public class TemplateTests : GameHost
{
    static readonly string[] s_Sources = ["content/builtin", "content/bundle"];

    public TemplateTests()
        : base(patched: true)
    {
    }

    [Fact]
    public void EveryTemplateIsWhole()
    {
        int before = Messages.Count;
        foreach (string source in s_Sources)
        {
            string root = Path.Combine(TestContent.Project, source);
            // Templates in "cutscene" and "scenes" refer to assets that the content builder makes and checks itself.
            foreach (string file in Directory.EnumerateFiles(root, "*.ui", SearchOption.AllDirectories)
                .Where(file => Path.GetFileName(Path.GetDirectoryName(file)) is not ("cutscene" or "scenes")).Order())
            {
                string key = Path.ChangeExtension(Path.GetRelativePath(root, file).Replace('\\', '/'), null);
                Assert.NotNull(RuntimeObjectManager.LoadResource<Node>(source.EndsWith("bundle") ? "bundle/" + key : key, usePatch: source.EndsWith("bundle")));
            }
        }
        // Textures, projectile models, maps and gimmicks are made by the content builder, so messages about their absence are ignored.
        Assert.Equal([], Messages.Skip(before).Select(message => message.ToString())
            .Where(text => !text.Contains("Texture") && !text.Contains("bundle/projectile/model/") && !text.Contains("bundle/map/")
                && !text.Contains("bundle/unit/gimmick/")));
    }

    [Fact]
    public void WindowsWithATemplateOpenAndClose()
    {
        Step();
        UIManager ui = UIManager.Instance!;
        eUI_TYPE[] types = [.. Enum.GetValues<eUI_TYPE>()
            .Where(type => ui.GetPath(type) is { } path && RuntimeObjectManager.LoadResource<Node>(path, path.Contains("bundle/")) is not null)];
        Assert.Contains(eUI_TYPE.MsgBox, types);
        // The patch windows are tested last: without a server they open a message box as soon as their connection fails, which would disturb other windows.
        foreach (eUI_TYPE type in types.OrderBy(type => type is eUI_TYPE.PatchDownload or eUI_TYPE.PatchDownloadIOS))
        {
            Assert.NotNull(ui.Open(type));
            Step();
            ui.Refresh(type);
            ui.Close(type, bImmediate: true, bDestroy: true);
            Step();
            Assert.False(ui.IsOpenUI(type), $"{type} is open again");
        }
    }
}
