using Ardo.Data;

namespace Ardo.Net;

// Members that the request definitions in Requests.txt use to compute their fields.
public sealed partial class NetworkManager
{
    public static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    /// <summary>Returns a horizontal direction in degrees from the forward axis, clockwise, 0 to 360.</summary>
    public static double Yaw(Vector3 direction)
    {
        double angle = double.RadiansToDegrees(Math.Atan2(direction.X, direction.Z));
        return angle < 0 ? angle + 360 : angle;
    }
}
