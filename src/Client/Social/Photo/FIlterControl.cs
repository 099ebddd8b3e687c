/*
 * PictureUI passes the index of the chosen toggle to OnChangeTap, which turns it into a filter,
 * clears the camera's photo effect and runs the matching entry of s_Looks on it. Tinted looks get
 * their colour from s_PresetsData through Glass.
 */
using Ardo.World;
namespace Ardo.Social;

/// <summary>Applies the filter that the player has chosen for a photo.</summary>
public sealed class FIlterControl
{
    /// <summary>The colours of the photo filters, by name.</summary>
    static readonly Dictionary<string, Vector3> s_PresetsData = new()
    {
        ["Warming Filter (85)"] = new(0.925f, 0.541f, 0),
        ["Cooling Filter (LBB)"] = new(0, 0.365f, 1),
        ["Cooling Filter (82)"] = new(0, 0.71f, 1),
        ["Sepia"] = new(0.675f, 0.478f, 0.2f),
    };

    static readonly Dictionary<FILTER_TYPE, Action<PhotoFilter>> s_Looks = new()
    {
        [FILTER_TYPE.BLACK] = look => look.Grey = 1,
        [FILTER_TYPE.VIGNETTE_BAGIC] = look => look.Vignette = new(0.7f, 1.2f),
        [FILTER_TYPE.SEPIA] = look => look.Glass = Glass("Sepia", 1),
        [FILTER_TYPE.WARMING] = look => look.Glass = Glass("Warming Filter (85)", 0.35f),
        [FILTER_TYPE.COOLING_82] = look => look.Glass = Glass("Cooling Filter (82)", 0.35f),
        [FILTER_TYPE.COOLING_LBB] = look => look.Glass = Glass("Cooling Filter (LBB)", 0.5f),
        [FILTER_TYPE.VINTAGE_NASHVILLE] = look => look.Film = (new(0.16f, 0.1f, 0.25f), new(1, 0.93f, 0.8f), new(0.85f, 1, 1.05f)),
        [FILTER_TYPE.VINTAGE_XPROII] = look => (look.Film, look.Vignette) = ((new(0, 0.02f, 0.12f), new(1, 1, 0.78f), new(1.25f, 1.1f, 1)), new(0.6f, 1.6f)),
    };

    /// <summary>The filters, in the order of their tabs in the photo window.</summary>
    public enum FILTER_TYPE
    {
        /// <summary>
        /// The values equal the toggles' indices, which are cast straight to this type, so both
        /// orders must change together.
        /// </summary>
        NONE = 0,
        BLACK = 1,
        VIGNETTE_BAGIC = 2,
        SEPIA = 3,
        WARMING = 4,
        COOLING_82 = 5,
        COOLING_LBB = 6,
        VINTAGE_NASHVILLE = 7,
        VINTAGE_XPROII = 8,
    }

    public FILTER_TYPE m_NowFilter { get; private set; }

    static PhotoFilter? Look => CameraHandler.Instance?.PostProcess()?.Photo;

    public static void Clear() => Look?.Clear();

    public void OnChangeTap(int nIndex)
    {
        m_NowFilter = (FILTER_TYPE)nIndex;
        // Each look sets only its own properties, so without this step Sepia chosen after Black
        // would keep Grey at 1.
        Clear();
        // NONE has no entry, so nothing is invoked and the picture stays cleared.
        if (Look is { } look) s_Looks.GetValueOrDefault(m_NowFilter)?.Invoke(look);
    }

    /// <summary>
    /// The var pattern always matches and only names the looked-up value. Density becomes the
    /// fourth component: Warming yields (0.925, 0.541, 0, 0.35). An unknown preset name throws.
    /// </summary>
    static Color Glass(string preset, float density) => s_PresetsData[preset] is var colour ? new(colour.X, colour.Y, colour.Z, density) : default;
}
