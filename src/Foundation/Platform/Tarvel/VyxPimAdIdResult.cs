/*
 * Answer to Pim.GetAdvertisingId; adId stays empty if the JSON has none.
 */
namespace Ardo.Platform;

public sealed class VyxPimAdIdResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public string adId = "";
    }
}
