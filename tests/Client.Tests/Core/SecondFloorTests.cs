using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Ardo.Core;

/// <summary>The world, its fights and its things stand by themselves.</summary>
public partial class SecondFloorTests
{
    /// <summary>The second floor, on which what people do together stands.</summary>
    static readonly string[] s_second = ["World", "Combat", "Items"], s_together = ["Content/Dungeons", "Content/Contests", "Content/Matching",
        "Content/MiniGames", "Social/Parties"];

    /// <summary>Files that still look up, by the reason. A new line needs a better one than haste; one that is no longer true has to go.</summary>
    static readonly Dictionary<string, string[]> s_secondExceptions = new()
    {
        ["ends a run from the screen, or comes back from one"] =
            ["World/GameManager.Requests", "World/ZoneReceiver", "World/Units/UIMessageHandler", "Combat/Hud/Menu/InGameInfoContentManager.Leaving"],
        ["a run decides who gets up again, and what has a clock"] =
            ["World/Units/UnitState.Tests", "Combat/Hud/BossHpUI", "Combat/Hud/InGameInfoCharState"],
        ["a game has a pad of its own"] = ["World/Input/InputManager.Moving"],
    };

    static string Client([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "../../../src/Client"));

    [Fact]
    public void WorldFightsAndThingsKnowNothingOfWhatPeopleDoTogether()
    {
        string client = Client();
        HashSet<string> together = [.. s_together.SelectMany(room => Directory.GetFiles(Path.Combine(client, room), "*.cs", SearchOption.AllDirectories))
            .Select(file => Path.GetFileName(file).Split('.')[0])];
        string[] looking =
        [
            .. s_second.SelectMany(room => Directory.GetFiles(Path.Combine(client, room), "*.cs", SearchOption.AllDirectories))
                .Where(file => Word().Matches(Unsaid().Replace(File.ReadAllText(file), "")).Any(word => together.Contains(word.Value)))
                .Select(file => Path.GetRelativePath(client, file)[..^3].Replace('\\', '/')),
        ];
        string[] allowed = [.. s_secondExceptions.Values.SelectMany(files => files)];
        Assert.Empty(looking.Except(allowed));
        Assert.Empty(allowed.Except(looking));
    }

    /// <summary>Texts, comments, and names that windows and messages share with a class.</summary>
    [GeneratedRegex("""
        "[^"\n]*"|//.*|\b(eUI_TYPE|Message|DisplayUIType_e)\.\w+
        """)]
    private static partial Regex Unsaid();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
