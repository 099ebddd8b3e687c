/*
 * Parses and calculates in one pass by recursive descent. Sum calls Product, which calls Factor,
 * so * / % bind tighter than + and -, and a bracket in Factor leads back to Sum. All share
 * m_Place, which only moves forward, so an object can be evaluated just once.
 */
using System.Globalization;

namespace Ardo.Core;

/// <summary>Evaluates arithmetic expressions with + - * / % and brackets.</summary>
public sealed class Formula(string text)
{
    int m_Place;

    char Next
    {
        get
        {
            while (m_Place < text.Length && char.IsWhiteSpace(text[m_Place])) m_Place++;
            // '\0' marks the end and matches no sign that Take is asked for.
            return m_Place < text.Length ? text[m_Place] : '\0';
        }
    }

    /// <exception cref="FormatException">The text isn't a valid expression.</exception>
    public decimal Evaluate()
    {
        decimal value = Sum();
        return Next == '\0' ? value : throw Broken();
    }

    /// <summary>Returns the result of an expression such as "12 * (3 + 4)" as text.</summary>
    public static string EvaluateFormula(string formula) =>
        new Formula(formula).Evaluate().ToString("0.####", System.Globalization.CultureInfo.InvariantCulture);

    decimal Sum()
    {
        decimal value = Product();
        // The loop works from left to right: 10 - 4 - 3 is 3, not 9.
        while (true)
            if (Take('+')) value += Product();
            else if (Take('-')) value -= Product();
            else return value;
    }

    decimal Product()
    {
        decimal value = Factor();
        // Zero after / or % throws a DivideByZeroException, not a FormatException.
        while (true)
            if (Take('*')) value *= Factor();
            else if (Take('/')) value /= Factor();
            else if (Take('%')) value %= Factor();
            else return value;
    }

    decimal Factor()
    {
        // The recursion allows repeated signs: --3 is 3.
        if (Take('-')) return -Factor();
        if (Take('+')) return Factor();
        if (Take('('))
        {
            decimal value = Sum();
            return Take(')') ? value : throw Broken();
        }
        // Reading Next skips white space, so that start lies on the number itself.
        _ = Next;
        int start = m_Place;
        while (m_Place < text.Length && (char.IsAsciiDigit(text[m_Place]) || text[m_Place] == '.')) m_Place++;
        // An empty span, or two points as in 1.2.3, fails here.
        return decimal.TryParse(
            text.AsSpan(start, m_Place - start), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out decimal number)
            ? number : throw Broken();
    }

    bool Take(char sign)
    {
        if (Next != sign) return false;
        m_Place++;
        return true;
    }

    FormatException Broken() => new($"\"{text}\" is no formula.");
}
