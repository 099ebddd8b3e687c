namespace Ardo.Account;

/// <summary>The file that assigns a scene of the title screen to each episode.</summary>
public sealed class TitleJson
{
    public List<TitleScene> titleScene = [];

    /// <summary>The scene for an episode. Its path is relative to "bundle/".</summary>
    public sealed class TitleScene
    {
        public int index;
        public string filePath = "";
    }
}
