using Ardo.Net;
using Ardo.Schema;
using Ardo.World;

namespace Ardo;

/// <summary>A test host with the client's common managers, created in the same way as in the game.</summary>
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
        // Tests may last for any time without a message from the server.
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
