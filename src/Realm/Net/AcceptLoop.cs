using System.Net.Sockets;

namespace Ardo.Realm.Net;

/// <summary>Accepts connections one after the other. After an error, such as too many open files, the loop goes on.</summary>
static class AcceptLoop
{
    static readonly TimeSpan s_breath = TimeSpan.FromMilliseconds(200);

    public static async Task RunAsync<T>(Func<Task<T>> accept, Action<T> enter, Func<bool> isClosed)
    {
        while (!isClosed())
        {
            try
            {
                enter(await accept());
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                if (isClosed())
                    return;
                GameServer.Log($"nobody could come in: {e.Message}");
                await Task.Delay(s_breath);
            }
        }
    }
}
