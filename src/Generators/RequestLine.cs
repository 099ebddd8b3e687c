using System.Text.RegularExpressions;
using static Ardo.Generators.LineSplitter;

namespace Ardo.Generators;

/// <summary>A line of a Requests.txt table, split into its clauses.</summary>
public sealed class RequestLine
{
    static readonly Regex s_line = new(
        @"^(?:(?<name>\w+) = )?(?<message>\w+)\((?<given>[^()]*)\)(?<waits> waits(?<quietly> quietly)?(?: for (?<answers>[\w, ]+?))?)?"
        + @"(?: ignores (?<ignored>[\w, ]+?))?"
        + "(?: unless (?<unless>.+?))?(?: first (?<first>.+?))?(?: => (?<worked>.+?))?(?: then (?<then>.+))?$",
        RegexOptions.Compiled);

    readonly Match m_match;

    RequestLine(Match match) => m_match = match;

    public string Message => this["message"];

    public string Name => this["name"] is { Length: > 0 } name ? name : Message;

    /// <summary>The method's parameters. A null type means that the parameter has the type of the message's field.</summary>
    public IEnumerable<(string? Type, string Name)> Given => Items(this["given"]).Select(item =>
    {
        int space = item.LastIndexOf(' ');
        return (space < 0 ? null : item.Substring(0, space), item.Substring(space + 1));
    });

    /// <summary>The answers for which the client waits; empty if it doesn't wait.</summary>
    public IEnumerable<string> Answers =>
        !m_match.Groups["waits"].Success ? [] : this["answers"] is { Length: > 0 } answers ? Split(answers, ",")
            : ["sa_" + Message.Substring(Message.IndexOf('_') + 1)];

    /// <summary>Whether the player can go on playing during the wait.</summary>
    public bool IsQuiet => m_match.Groups["quietly"].Success;

    /// <summary>Parameters that aren't sent, even if the message has a field of the same name.</summary>
    public IEnumerable<string> Ignored => this["ignored"] is { Length: > 0 } ignored ? Split(ignored, ",") : [];

    /// <summary>All clauses that contain C# code.</summary>
    public string Code => string.Join(" ", this["unless"], this["first"], this["worked"], this["then"]);

    public string this[string clause] => m_match.Groups[clause].Value;

    /// <summary>Returns null if the line isn't a valid request.</summary>
    public static RequestLine? Parse(string text) => s_line.Match(text) is { Success: true } match ? new(match) : null;

    public static bool Uses(string code, string name) => Regex.IsMatch(code, $@"(?<![\w.]){name}\b");
}
