using Ardo.Data;
using Ardo.Net;
using ardo_msg_area;

namespace Ardo.Options;

/// <summary>Receives the options that are stored on the server.</summary>
sealed class OptionsReceiver : FeatureReceiver
{
    void sa_update_client_option(sa_update_client_option answer)
    {
        if (answer.Client_option is { } option) Model<SystemOption>().SetSystemOptionFromServer(option);
    }
}
