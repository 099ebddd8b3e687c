using Ardo.Net;
using Ardo.Schema;
using Ardo.World;

namespace Ardo;

/// <summary>A host in which the game's common managers stand, as its root makes them.</summary>
public class GameHost : TestHost
{
    public const string PACKET_KEY = "0123456789abcdef";

    static GameHost() => App.Reset.Add(static () => LocalText.Translate = LocalText.Untranslated);

    public GameHost(bool scenes = false, bool patched = false)
    {
        LaunchSettings.PacketKey = PACKET_KEY;
        if (patched) TestContent.Patch();
        Make(ConfigData.RUNTIME_OBJECT_PATH);
        Make(ConfigData.MAIN_CAMERA);
        Make(ConfigData.MESSAGE);
        Make(ConfigData.NETWORK);
        Make(ConfigData.UI_MANAGER);
        Make(ConfigData.SOUND_MANAGER);
        // A test may stand still for any time.
        NetworkManager.Instance!.LongestSilence = TimeSpan.MaxValue;
        if (scenes) Make(ConfigData.SCENE_MANAGER);
        Node root = new("root");
        root.Keep();
        root.Add<InputManager>();
        root.Add<Shortcut>();
        Step();
    }

    static void Make(string path) => EngineFunc.InstantResourceObj<Node>(path)?.Keep();
}
