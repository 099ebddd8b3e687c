using Ardo.Data;

namespace Ardo.Net;

// What the requests of Requests.txt need to work their fields out.
public sealed partial class NetworkManager
{
    public static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    /// <summary>A direction on the ground in degrees from the forward axis, clockwise.</summary>
    public static double Yaw(Vector3 direction)
    {
        double angle = double.RadiansToDegrees(Math.Atan2(direction.X, direction.Z));
        return angle < 0 ? angle + 360 : angle;
    }
}
