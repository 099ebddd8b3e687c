using System.Net;
using System.Net.Sockets;

namespace Ardo.Core;

/// <summary>Constants and values that several features share.</summary>
public static class TheGlobal
{
    public const float FADE_TIME = 0.75f;
    public const float INTRO_FADE_TIME = 0.4f;
    public const float INTRO_WAIT_TIME = 1.5f;
    public const float DUMMY_LOADING_TIME = 5;
    public const int LOAD_WEIGHT = 100;
    public const float LOAD_MOVEMENT_TIME = 0.15f;
    public const float ANGLE_360 = 360;
    public const int BASE_WIDTH = 1280;
    public const int BASE_HEIGHT = 720;
    public const int FRAME_60 = 60;
    public const int FRAME_40 = 40;
    public const int FRAME_30 = 30;
    public const float LOCK_SKILL_TIME = 0.2f;

    const float BASE_ASPECT = 1.7777778f;

    public static readonly string[] ARR_HAIR_COLOR_HEX =
    [
        "#1e1e1eff", "#eddba8ff", "#bdb1beff", "#e9ad7fff", "#fcd350ff", "#97aec0ff", "#c8c8b4ff", "#aaaaaaff", "#b9ab60ff",
        "#85bc82ff", "#2ea08eff", "#e15460ff", "#5495f1ff", "#b065feff", "#e39239ff", "#6b8e23ff", "#b4143cff", "#a52323ff",
        "#800000ff", "#7b4a2aff", "#5a3a24ff", "#35231aff", "#f2f0eaff",
    ];

    public static readonly string[] ARR_EYE_COLOR_HEX =
    [
        "#1e1e1eff", "#ffffffff", "#eddba8ff", "#bdb1beff", "#e9ad7fff", "#fcd350ff", "#97aec0ff", "#96b7ffff", "#c8c8b4ff",
        "#aaaaaaff", "#b9ab60ff", "#85bc82ff", "#2ea08eff", "#e15460ff", "#5495f1ff", "#b065feff", "#e39239ff", "#6b8e23ff",
        "#b4143cff", "#a52323ff", "#800000ff", "#befa06ff", "#7a4b2bff", "#47301fff",
    ];

    /// <summary>Colours that are added to the model's skin texture. If the last two digits are 80, the colour is subtracted.</summary>
    public static readonly string[] ARR_SKIN_COLOR_HEX = ["#000000ff", "#141414ff", "#282828ff", "#221e1f80", "#4b443e80", "#7e695580", "#a8816080"];

    /// <summary>The colours that character creation shows for the skins in <see cref="ARR_SKIN_COLOR_HEX"/>.</summary>
    public static readonly string[] ARR_SKIN_UICOLOR_HEX = ["#fbb383", "#ffd1a0", "#ffeab9", "#d99564", "#b06f45", "#7d4a2e", "#533223"];

    /// <summary>Address of the current game server, which is also used for reconnecting.</summary>
    public static string strIp = "0.0.0.0";
    public static ushort nPort;
    public static long nServerID;

    public static int Frame = FRAME_40;
    public static float fDamageFontShowDistance = 15;

    /// <summary>Whether a text field has the focus, so that keyboard shortcuts are off.</summary>
    public static bool bWriting;

    public static float fObjectLoadInterval = 0.1f;

    /// <summary>Speed at which units fade in and out, in complete fades per second.</summary>
    public static float FadeInOutSensitivity = 2;

    static Vector2 m_vScreenRate;
    static float m_fUIWidth;
    static float m_fUIHeight;

    static TheGlobal() => App.Reset.Add(static () =>
    {
        (strIp, nPort, nServerID) = ("0.0.0.0", 0, 0);
        (Frame, fDamageFontShowDistance, bWriting, fObjectLoadInterval, FadeInOutSensitivity) = (FRAME_40, 15, false, 0.1f, 2);
        (m_vScreenRate, m_fUIWidth, m_fUIHeight) = (default, 0, 0);
    });

    /// <summary>The device's IPv4 address; "0.0.0.0" if there is none. Determined at each call.</summary>
    public static string strMyIp
    {
        get
        {
            try
            {
                return Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork).FirstOrDefault()?.ToString() ?? "0.0.0.0";
            }
            catch (SocketException)
            {
                return "0.0.0.0";
            }
        }
    }

    /// <summary>The factors by which the screen is wider or taller than 16:9. One of them is always 1.</summary>
    public static Vector2 ScreenRate
    {
        get
        {
            if (m_vScreenRate == default) ResetScreenAspectRate();
            return m_vScreenRate;
        }
    }

    public static float UIWIdth => m_fUIWidth == 0 ? m_fUIWidth = ScreenRate.X * BASE_WIDTH : m_fUIWidth;

    public static float UIHeight => m_fUIHeight == 0 ? m_fUIHeight = ScreenRate.Y * BASE_HEIGHT : m_fUIHeight;

    public static Vector2 GetScreenAspcectRate()
    {
        float aspect = Device.ScreenSize.X / Device.ScreenSize.Y;
        return aspect switch
        {
            > BASE_ASPECT => new Vector2(aspect / BASE_ASPECT, 1),
            < BASE_ASPECT => new Vector2(1, 1 / aspect * BASE_ASPECT),
            _ => Vector2.One,
        };
    }

    /// <summary>Updates <see cref="ScreenRate"/>. Must be called after a change of the window's aspect ratio.</summary>
    public static void ResetScreenAspectRate() => m_vScreenRate = GetScreenAspcectRate();
}
