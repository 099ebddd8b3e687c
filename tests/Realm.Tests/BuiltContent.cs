using Ardo.Realm.Rules;

namespace Ardo.Tests;

/// <summary>The game's own content, for tests that need more than the small world of <see cref="RealmHost"/>. Tests must not change its data.</summary>
static class BuiltContent
{
    public static string Folder { get; } = Find();

    public static GameData Data { get; } = GameData.Load(Folder);

    static string Find()
    {
        DirectoryInfo? folder = new(AppContext.BaseDirectory);
        while (folder is not null && !Directory.Exists(Path.Combine(folder.FullName, "build", "content")))
            folder = folder.Parent;
        return Path.Combine(folder?.FullName ?? throw new InvalidOperationException("The content hasn't been built."), "build", "content");
    }
}
