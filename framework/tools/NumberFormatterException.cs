/*
 * Carries the message of a failed format or parse. The thrower fills a template with string.Format
 * first, so the placeholders must keep its argument order: maxDecimals is {0}, minDecimals {1}.
 */
namespace Vantor.Tools.Common;

public class NumberFormatterException(string message) : Exception(message)
{
    public static readonly string FORMAT_VALUE_INVALID_MESSAGE = "Failed to format double, value {0} is invalid";
    public static readonly string FORMAT_DECIMALS_INVALID_MESSAGE = "Failed to format double, maxDecimals {0} is lower than minDecimals {1}";
    public static readonly string PARSE_NUMERIC_VALUE_INVALID_MESSAGE = "Failed to parse string \"{0}\", numeric value could not be parsed";
    public static readonly string PARSE_SUFFIX_VALUE_INVALID_MESSAGE = "Failed to parse string \"{0}\", suffix value is invalid";
}
