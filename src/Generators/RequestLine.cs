using System.Text.RegularExpressions;
using static Ardo.Generators.LineSplitter;

namespace Ardo.Generators;

/// <summary>One request of a Requests.txt, cut into its clauses.</summary>
public sealed class RequestLine
{
    static readonly Regex s_line = new(
        @"^(?:(?<name>\w+) = )?(?<message>\w+)\((?<given>[^()]*)\)(?<waits> waits(?<quietly> quietly)?(?: for (?<answers>[\w, ]+?))?)?(?: ignores (?<ignored>[\w, ]+?))?"
        + "(?: unless (?<unless>.+?))?(?: first (?<first>.+?))?(?: => (?<worked>.+?))?(?: then (?<then>.+))?$",
        RegexOptions.Compiled);

    readonly Match m_match;

    RequestLine(Match match) => m_match = match;

    public string Message => this["message"];

    public string Name => this["name"] is { Length: > 0 } name ? name : Message;

    /// <summary>What the operation is given: a type where it isn't the field's own, and a name.</summary>
    public IEnumerable<(string? Type, string Name)> Given => Items(this["given"]).Select(item =>
    {
        int space = item.LastIndexOf(' ');
        return (space < 0 ? null : item.Substring(0, space), item.Substring(space + 1));
    });

    /// <summary>What ends the wait; nothing where nobody waits.</summary>
    public IEnumerable<string> Answers =>
        !m_match.Groups["waits"].Success ? [] : this["answers"] is { Length: > 0 } answers ? Split(answers, ",")
            : ["sa_" + Message.Substring(Message.IndexOf('_') + 1)];

    /// <summary>The game goes on meanwhile.</summary>
    public bool IsQuiet => m_match.Groups["quietly"].Success;

    /// <summary>Names that are given, but not sent.</summary>
    public IEnumerable<string> Ignored => this["ignored"] is { Length: > 0 } ignored ? Split(ignored, ",") : [];

    /// <summary>Everything that is written in C#.</summary>
    public string Code => string.Join(" ", this["unless"], this["first"], this["worked"], this["then"]);

    public string this[string clause] => m_match.Groups[clause].Value;

    /// <summary>Null for a line that is no request.</summary>
    public static RequestLine? Parse(string text) => s_line.Match(text) is { Success: true } match ? new(match) : null;

    public static bool Uses(string code, string name) => Regex.IsMatch(code, $@"(?<![\w.]){name}\b");
}
