namespace Ardo.Account;

/// <summary>Which scene stands behind the title for each episode.</summary>
public sealed class TitleJson
{
    public List<TitleScene> titleScene = [];

    /// <summary>A scene below "bundle/" for an episode.</summary>
    public sealed class TitleScene
    {
        public int index;
        public string filePath = "";
    }
}
