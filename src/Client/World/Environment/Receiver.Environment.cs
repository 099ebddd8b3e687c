/*
 * Stores the weather id from the server's notice, then has the environment manager, if there is
 * one, change the weather.
 */
using Ardo.Data;
using Ardo.World;
using ardo_msg_area;

namespace Ardo.Net;

// The weather of the zone.
public sealed partial class Receiver
{
    void sn_weather_info(sn_weather_info notice)
    {
        DataManager.Instance.Access<Data.World>().SetWeatherMetaId(notice.Weather_meta_id);
        EnvironmentManager.Instance?.ChangeWeather(notice.Weather_meta_id);
    }
}
