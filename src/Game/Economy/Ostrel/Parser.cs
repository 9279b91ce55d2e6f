/*
 * Turns the tokens of a Scanner into an expression tree by precedence climbing. The caller sets
 * the scanner's source first; Parse then reads one token ahead and calls Read, which takes an
 * Operand and joins it to what follows for as long as the operators bind tightly enough. Operand
 * calls Read again for signs, parentheses and arguments. A null from any of these methods means
 * that the text is no formula, and it travels up until Parse returns false.
 */
using Quenmark.Frameworks.Ostrel.SyntaxTree;

namespace Quenmark.Frameworks.Ostrel.Compiler;

/// <summary>Builds the tree of a formula. Numbers and conditions are two kinds, each with its own places.</summary>
public sealed class Parser(Scanner scanner)
{
    // Far above any formula that people write, and low enough for the stack.
    const int MostTokens = 1000;

    // Logic binds loosest, and its two operators alike; a sign binds looser than a power: -2 ^ 2 is -4.
    const int Logic = 1, Comparison = 2, Sum = 3, Product = 4, Sign = 5, Power = 6;

    /// <summary>
    /// The token read but not yet used. The scanner's number and text belong to it, so they must be
    /// copied before Advance.
    /// </summary>
    Tokens _next;
    /// <summary>
    /// Counts the end token too, so a formula has room for 999 tokens of its own.
    /// </summary>
    int _tokens;

    /// <summary>The tree of the last text that was a formula.</summary>
    public Expression? equation { get; private set; }

    /// <summary>Reads the scanner's text to its end. False if that isn't a formula.</summary>
    public bool Parse()
    {
        _tokens = 0;
        Advance();
        // Without the EOF check, "1 2" would pass as the formula 1.
        if (Read(Logic) is not { } tree || _next != Tokens.EOF)
            return false;
        // Set only on success: after a failed Parse the earlier tree is still here, so the return
        // value must be checked.
        equation = tree;
        return true;
    }

    /// <summary>
    /// Past the limit each further token is an error, which fits no rule, so the parse ends in
    /// false. Every nested Read follows a consumed token, so the limit also bounds the recursion.
    /// </summary>
    void Advance() => _next = ++_tokens > MostTokens ? Tokens.error : scanner.yylex();

    bool Take(Tokens token)
    {
        if (_next != token)
            return false;
        Advance();
        return true;
    }

    /// <summary>
    /// Reads an operand and all operators of level loosest or tighter that follow it. For 1 + 2 *
    /// 3, Read(Sum) holds 1, reads the right side with Read(Product), gets 2 * 3, and joins the
    /// two.
    /// </summary>
    Expression? Read(int loosest)
    {
        var left = Operand();
        // Tokens that aren't binary operators have level 0, below any loosest, and so end the
        // loop.
        while (left != null && Level(_next) is var level && level >= loosest)
        {
            var sign = _next;
            Advance();
            // One level tighter on the right groups to the left: 8 - 3 - 2 is (8 - 3) - 2. Power
            // keeps its own level and groups to the right: 2 ^ 3 ^ 2 is 2 ^ 9.
            var right = Read(level == Power ? Power : level + 1);
            left = right == null ? null : Join(left, sign, level, right);
        }
        return left;
    }

    /// <summary>
    /// The comparison arm is a range, so it depends on the order in which Tokens declares its
    /// members.
    /// </summary>
    static int Level(Tokens token) => token switch
    {
        Tokens.AND or Tokens.OR => Logic,
        >= Tokens.LESS_THAN and <= Tokens.NOT_EQUAL => Comparison,
        Tokens.PLUS or Tokens.MINUS => Sum,
        Tokens.TIMES or Tokens.DIVIDE => Product,
        Tokens.POWER => Power,
        _ => 0,
    };

    static Expression? Join(Expression left, Tokens sign, int level, Expression right)
    {
        // AND and OR need a condition on both sides, all other operators a number. So 1 < 2 < 3
        // fails: its left side is already a condition.
        if (left.isCondition != (level == Logic) || right.isCondition != (level == Logic))
            return null;
        return sign switch
        {
            Tokens.AND => new BooleanExpression(left, BooleanOperator.And, right),
            Tokens.OR => new BooleanExpression(left, BooleanOperator.Or, right),
            Tokens.LESS_THAN => new ComparisonExpression(left, ComparisonOperator.LessThan, right),
            Tokens.LESS_THAN_EQUAL => new ComparisonExpression(left, ComparisonOperator.LessThanOrEqual, right),
            Tokens.EQUAL => new ComparisonExpression(left, ComparisonOperator.Equal, right),
            Tokens.NOT_EQUAL => new ComparisonExpression(left, ComparisonOperator.NotEqual, right),
            Tokens.GREATER_THAN_EQUAL => new ComparisonExpression(left, ComparisonOperator.GreaterThanOrEqual, right),
            Tokens.GREATER_THAN => new ComparisonExpression(left, ComparisonOperator.GreaterThan, right),
            Tokens.PLUS => new ArithmeticExpression(left, ArithmeticOperator.Add, right),
            Tokens.MINUS => new ArithmeticExpression(left, ArithmeticOperator.Subtract, right),
            Tokens.TIMES => new ArithmeticExpression(left, ArithmeticOperator.Multiply, right),
            Tokens.DIVIDE => new ArithmeticExpression(left, ArithmeticOperator.Divide, right),
            _ => new ArithmeticExpression(left, ArithmeticOperator.Power, right),
        };
    }

    Expression? Operand()
    {
        // Reading at Sign takes in powers but leaves products: -2 * 3 is (-2) * 3.
        if (Take(Tokens.MINUS))
            return Read(Sign) is { isCondition: false } number ? new Negative(number) : null;
        // Reading at Comparison makes !a < b mean !(a < b), while && and || stay outside the
        // negation.
        if (Take(Tokens.NOT))
            return Read(Comparison) is { isCondition: true } condition ? new Negate(condition) : null;
        if (Take(Tokens.LPAREN))
            return Read(Logic) is { } inner && Take(Tokens.RPAREN) ? inner : null;
        if (Take(Tokens.DOLLAR))
            return ObjectReference();
        if (_next == Tokens.NUMBER)
        {
            // Advance may scan another number and overwrite this one.
            var value = scanner.number;
            Advance();
            return new Constant(value);
        }
        if (Name() is not { } name)
            return null;
        // Only the parenthesis tells a call from a variable.
        return Take(Tokens.LPAREN) ? Call(name) : new VariableReference(name);
    }

    string? Name()
    {
        // Copied before Take, which moves on and may replace the text.
        var name = scanner.text;
        return Take(Tokens.IDENTIFIER) ? name : null;
    }

    ObjectReference? ObjectReference() =>
        Name() is { } owner && Take(Tokens.DOT) && Name() is { } variable ? new ObjectReference(owner, variable) : null;

    /// <summary>
    /// Starts after the opening parenthesis. At least one argument is required, so f() is no
    /// formula.
    /// </summary>
    FunctionCall? Call(string name)
    {
        var parameters = new List<Expression>();
        do
        {
            if (Read(Logic) is not { } parameter)
                return null;
            parameters.Add(parameter);
        }
        while (Take(Tokens.COMMA));
        return Take(Tokens.RPAREN) ? new FunctionCall(name, [.. parameters]) : null;
    }
}
