/*
 * Splits a formula's text into tokens for a parser that pulls them one at a time. SetSource comes
 * first; each yylex call then moves the position past one token and returns its kind. A number's
 * value or an identifier's name is left in a property, where the next token of that kind
 * overwrites it.
 */
using System.Globalization;

namespace Quenmark.Frameworks.Ostrel.Compiler;

public enum Tokens
{
    /// <summary>
    /// The scanner itself never returns error. The six comparisons must stay together, from
    /// LESS_THAN to NOT_EQUAL, because the parser tests for them as a range.
    /// </summary>
    error = 2, EOF, NUMBER, IDENTIFIER, DOT, DOLLAR, AND, OR, NOT,
    LESS_THAN, LESS_THAN_EQUAL, GREATER_THAN, GREATER_THAN_EQUAL, EQUAL, NOT_EQUAL,
    PLUS, MINUS, TIMES, DIVIDE, POWER, LPAREN, RPAREN, COMMA,
}

/// <summary>Cuts a formula into tokens. What belongs to none is passed over in silence.</summary>
public sealed class Scanner
{
    string _source = "";
    int _position;

    /// <summary>The value of the last number.</summary>
    public double number { get; private set; }

    /// <summary>The name of the last identifier.</summary>
    public string text { get; private set; } = "";

    /// <summary>
    /// Reading starts at offset. The last number and text stay until new ones are scanned.
    /// </summary>
    public void SetSource(string source, int offset) => (_source, _position) = (source, offset);

    /// <summary>The next token, and at the end of the text always <see cref="Tokens.EOF"/>.</summary>
    public Tokens yylex()
    {
        while (_position < _source.Length)
        {
            var first = _source[_position];
            if (char.IsAsciiDigit(first))
                return Number();
            if (IsLetter(first))
                return Identifier();
            // Moves on before the lookup: Follows expects the position after the first character,
            // and an unknown character must be passed or the loop would never end.
            _position++;
            if (Operator(first) is { } found)
                return found;
        }
        return Tokens.EOF;
    }

    /// <summary>
    /// Digits with at most one point: "12." is 12, while ".5" gives DOT and then the number 5.
    /// </summary>
    Tokens Number()
    {
        var start = _position;
        SkipDigits();
        if (_position < _source.Length && _source[_position] == '.')
        {
            _position++;
            SkipDigits();
        }
        // The invariant culture keeps the point a decimal point on devices whose language writes a
        // comma.
        number = double.Parse(_source.AsSpan(start, _position - start), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture);
        return Tokens.NUMBER;
    }

    void SkipDigits()
    {
        while (_position < _source.Length && char.IsAsciiDigit(_source[_position]))
            _position++;
    }

    /// <summary>
    /// Digits may follow the first character but not start a name, since yylex tries numbers first.
    /// </summary>
    Tokens Identifier()
    {
        var start = _position;
        while (_position < _source.Length && (IsLetter(_source[_position]) || char.IsAsciiDigit(_source[_position])))
            _position++;
        // Names that the code writes are interned too: equal ones are then one object and compare at once.
        text = string.Intern(_source[start.._position]);
        return Tokens.IDENTIFIER;
    }

    static bool IsLetter(char character) => char.IsAsciiLetter(character) || character == '_';

    /// <summary>
    /// Where two characters can form a token, the longer one wins. A single =, &amp; or | is no
    /// token and gives null, so yylex passes over it.
    /// </summary>
    Tokens? Operator(char first) => first switch
    {
        '.' => Tokens.DOT,
        '$' => Tokens.DOLLAR,
        '+' => Tokens.PLUS,
        '-' => Tokens.MINUS,
        '*' => Tokens.TIMES,
        '/' => Tokens.DIVIDE,
        '^' => Tokens.POWER,
        '(' => Tokens.LPAREN,
        ')' => Tokens.RPAREN,
        ',' => Tokens.COMMA,
        '<' => Follows('=') ? Tokens.LESS_THAN_EQUAL : Tokens.LESS_THAN,
        '>' => Follows('=') ? Tokens.GREATER_THAN_EQUAL : Tokens.GREATER_THAN,
        '!' => Follows('=') ? Tokens.NOT_EQUAL : Tokens.NOT,
        '=' when Follows('=') => Tokens.EQUAL,
        '&' when Follows('&') => Tokens.AND,
        '|' when Follows('|') => Tokens.OR,
        _ => null,
    };

    /// <summary>
    /// Consumes the character only if it matches.
    /// </summary>
    bool Follows(char second)
    {
        if (_position == _source.Length || _source[_position] != second)
            return false;
        _position++;
        return true;
    }
}
