/*
 * Hands the options in the server's answer to SystemOption; an answer without them changes
 * nothing.
 */
using Ardo.Data;
using ardo_msg_area;

namespace Ardo.Net;

// Options that the server keeps.
public sealed partial class Receiver
{
    void sa_update_client_option(sa_update_client_option answer)
    {
        if (answer.Client_option is { } option) Model<SystemOption>().SetSystemOptionFromServer(option);
    }
}
