using Ardo.Generators;
using ardo_msg;

namespace Ardo.Tests;

/// <summary>The messages for which the client waits after a request, from the tables that generate the client's requests.</summary>
static class RequestAnswers
{
    static readonly Dictionary<Id_e, Id_e[]> s_all = Read();

    /// <summary>Returns the messages that can answer the request; none if the client doesn't wait.</summary>
    public static Id_e[] Of(Id_e request) => s_all.GetValueOrDefault(request, []);

    static Dictionary<Id_e, Id_e[]> Read()
    {
        Dictionary<Id_e, Id_e[]> all = [];
        foreach (string file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Requests"), "*.txt", SearchOption.AllDirectories))
        {
            foreach (string line in File.ReadLines(file))
            {
                if (line.StartsWith('#') || RequestLine.Parse(line) is not { } request || !Enum.TryParse(request.Message, out Id_e id))
                    continue;
                all[id] = [.. request.Answers.Select(Enum.Parse<Id_e>)];
            }
        }
        return all;
    }
}
