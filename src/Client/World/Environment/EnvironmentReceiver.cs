using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>
/// Receives the weather, the reason why a player was moved to another zone, and changes between the shared zone and the player's own instance of it.
/// </summary>
sealed class EnvironmentReceiver : FeatureReceiver
{
    void sn_weather_info(sn_weather_info notice)
    {
        DataManager.Instance.Access<Data.World>().SetWeatherMetaId(notice.Weather_meta_id);
        EnvironmentManager.Instance?.ChangeWeather(notice.Weather_meta_id);
    }

    /// <summary>Tells the player why he was moved here, if there is a reason.</summary>
    void sa_zone_loading_complete(sa_zone_loading_complete answer)
    {
        if (UIManager.Instance is not { m_nErrMsgID: not 0 and var text } ui) return;
        ui.m_nErrMsgID = 0;
        MsgBoxUI.Show("", LocalizeText.Translation(text));
    }

    /// <summary>Removes all other units, because the player has entered or left his own instance of the zone.</summary>
    void sn_zone_phase(sn_zone_phase notice)
    {
        UnitManager.Instance?.RemoveAllUnit(includePlayer: false, phase: true);
        CameraHandler.Instance?.ScreenRipple();
        Model<TreasureMap>().ChangePhaseQuestMode(notice.Enter_phase);
        UIManager.Instance?.Close(eUI_TYPE.QuestOutBreakWarpPopup);
        UIManager.Instance?.Close(eUI_TYPE.BossSummonWarp);
    }
}
