using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

/// <summary>A host in which the game's common managers stand, as its root makes them.</summary>
public class GameHost : TestHost
{
    public const string PACKET_KEY = "0123456789abcdef";

    public GameHost(bool scenes = false)
    {
        Settings.PacketKey = PACKET_KEY;
        Make<Camera>("camera").Node.Add<CameraHandler>();
        Make<MessageManager>("message");
        Make<NetworkManager>("network");
        Make<UIManager>("ui");
        Make<SoundManager>("sound");
        if (scenes) Make<SceneManager>("scenes");
        Step();
    }

    public static T Make<T>(string name = "")
        where T : Component, new()
    {
        Node node = new(name);
        node.Keep();
        return node.Add<T>();
    }
}
