using Ardo.Combat;
using Ardo.Ui;

namespace Ardo.World;

sealed class HotSpotShortCuts : FeatureShortCuts
{
    /// <summary>Adds the button that opens the list of the hot spot's buff steps.</summary>
    public HotSpotShortCuts() => Offers(
        InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_HOTSPOT, static () => HotSpotManager.Instance.IsEnterHotspot,
        static () => UIManager.Instance?.Open<HotSpotBuffInfoUI, UIEmptyParam>(eUI_TYPE.HotSpotInfo, default));
}
