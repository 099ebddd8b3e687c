/*
 * Reads the source files of the client as text and checks which folders mention which others. One
 * test looks in the ground folders for names like Ardo.X where X is a feature folder, the other
 * looks in World, Combat and Items for words that are file names in the folders of s_together.
 * Both turn the offending files into paths and compare them with their exception list in both
 * directions, so a new dependency fails and so does an entry that no longer applies.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Ardo.Core;

/// <summary>The rooms that all features stand on know none of them.</summary>
public partial class GroundFloorTests
{
    /// <summary>
    /// Folders below src/Client. A folder that is not listed here counts as a feature as soon as it
    /// exists, so a new ground folder has to be added.
    /// </summary>
    static readonly string[] s_ground = ["Assets", "Badges", "Core", "Data", "Net", "Options", "Ui"];

    /// <summary>Files that still look up, by the reason. A new line needs a better one than haste; one that is no longer true has to go.</summary>
    static readonly Dictionary<string, string[]> s_exceptions = new()
    {
        ["starts the game, its scenes and what is loaded for them"] =
        [
            "Core/LoadingManager.Figures", "Core/Main", "Core/SceneManager.CutScenes",
            "Assets/Patch/PatchDownloadUI", "Assets/Pools/RuntimeObjectManager.Units",
        ],
        ["asks for the publisher's account"] = ["Assets/Patch/ABPatchView", "Data/Account.Download", "Net/Receiver.Errors"],
        ["asks the managers of items and guilds for what the player has and wears"] =
            ["Core/GameDataFunc.Money", "Data/Item.BaseProcessor", "Data/Item.Element.Abilities", "Data/Item.Factory"],
        ["a model that shows its change itself instead of telling it"] = ["Data/SystemOption.Storage", "Data/World.Triggers"],
        ["takes the actions of a zone from its map"] = ["Data/MetaTable.Actions"],
        ["shows and sounds what units do, and keeps the player's keys still"] = ["Options/SoundManager.Units", "Ui/FadeScreenUI", "Ui/UIManager.Keys"],
        ["keeps still while something opens or is asked"] = ["Badges/BadgeManager", "Ui/Boxes/MsgBoxItem.Buttons", "Ui/WaitManager"],
    };

    /// <summary>The second floor, on which what people do together stands.</summary>
    static readonly string[] s_second = ["World", "Combat", "Items"], s_together = ["Content/Dungeons", "Content/Contests", "Content/Matching",
        "Content/MiniGames", "Social/Parties"];

    /// <summary>The same for the second floor.</summary>
    static readonly Dictionary<string, string[]> s_secondExceptions = new()
    {
        ["ends a run from the screen, or comes back from one"] =
            ["World/GameManager.Requests", "World/ZoneReceiver", "World/Units/UIMessageHandler", "Combat/Hud/Menu/InGameInfoContentManager.Leaving"],
        ["a run decides who gets up again, and what has a clock"] =
            ["World/Units/UnitState.Tests", "Combat/Hud/BossHpUI", "Combat/Hud/InGameInfoCharState"],
        ["a game has a pad of its own"] = ["World/Input/InputManager.Moving"],
    };

    /// <summary>
    /// The compiler fills in the path of this source file, so the sources must still lie where they
    /// were compiled. The three steps up leave Core, Client.Tests and tests; moving this file to
    /// another depth breaks the path.
    /// </summary>
    static string Client([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "../../../src/Client"));

    [Fact]
    public void TheGroundFloorKnowsNoFeature()
    {
        string client = Client();
        // The whole text is searched, so a mention in a comment or a string counts too. Paths lose
        // their ".cs" and get forward slashes, which is the form of the entries in s_exceptions,
        // for example "Core/Main".
        string[] looking =
        [
            .. s_ground.SelectMany(room => Directory.GetFiles(Path.Combine(client, room), "*.cs", SearchOption.AllDirectories))
                .Where(file => Room().Matches(File.ReadAllText(file)).Any(name => IsFeature(client, name.Groups[1].Value)))
                .Select(file => Path.GetRelativePath(client, file)[..^3].Replace('\\', '/')),
        ];
        string[] allowed = [.. s_exceptions.Values.SelectMany(files => files)];
        Assert.Empty(looking.Except(allowed));
        // Fails for entries whose file is gone or no longer mentions a feature.
        Assert.Empty(allowed.Except(looking));
    }

    [Fact]
    public void WorldFightsAndThingsKnowNothingOfWhatPeopleDoTogether()
    {
        string client = Client();
        // Takes the file name up to its first dot, so all parts of a class split over A.cs and
        // A.Keys.cs give the one word A.
        HashSet<string> together = [.. s_together.SelectMany(room => Directory.GetFiles(Path.Combine(client, room), "*.cs", SearchOption.AllDirectories))
            .Select(file => Path.GetFileName(file).Split('.')[0])];
        // Unsaid is cut out first, so that eUI_TYPE.A or a comment about A does not count as use
        // of a class A.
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

    /// <summary>
    /// Names after "Ardo." that have no folder of their own are no features.
    /// </summary>
    static bool IsFeature(string client, string room) => !s_ground.Contains(room) && Directory.Exists(Path.Combine(client, room));

    /// <summary>Texts, comments, and names that windows and messages share with a class.</summary>
    [GeneratedRegex("""
        "[^"\n]*"|//.*|\b(eUI_TYPE|Message|DisplayUIType_e)\.\w+
        """)]
    private static partial Regex Unsaid();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\bArdo\.(\w+)")]
    private static partial Regex Room();
}
